import { TestBed } from '@angular/core/testing';
import { DataBeahaviorService } from './data-behavior.service';

describe('DataBeahaviorService', () => {
  const policy = { poliza: '7', inciso: '1', hasPolicy: true };

  it('keeps nothing for the next person', () => {
    const state = TestBed.inject(DataBeahaviorService);
    state.$getArrayPolicy.value.push(policy);
    state.bindingFilterObject([policy]);
    state.reset();
    expect(state.selectedPolicy()).toBeUndefined();
    expect(state.$getArrayPolicy.value).toEqual([]);
  });
});
