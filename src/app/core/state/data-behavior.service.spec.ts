import { TestBed } from '@angular/core/testing';
import type { AssistanceRequest } from '../backend/grua.service';
import { DataBeahaviorService } from './data-behavior.service';

describe('DataBeahaviorService', () => {
  const policy = { poliza: '7', inciso: '1', hasPolicy: true };
  const request = { poliza: '7', tipoBeneficio: 'GRUA' } as AssistanceRequest;

  it('gives each reader only its own kind of hand-over', () => {
    const state = TestBed.inject(DataBeahaviorService);
    const read = () => [state.selectedPolicy(), state.assistanceRequest()];
    expect(read()).toEqual([undefined, undefined]);
    state.bindingFilterObject([policy]);
    expect(read()).toEqual([policy, undefined]);
    state.bindingFilterObject(request);
    expect(read()).toEqual([undefined, request]);
  });

  it('keeps nothing for the next person', () => {
    const state = TestBed.inject(DataBeahaviorService);
    state.$getArrayPolicy.value.push(policy);
    state.bindingFilterObject([policy]);
    state.reset();
    expect(state.selectedPolicy()).toBeUndefined();
    expect(state.$getArrayPolicy.value).toEqual([]);
  });
});
