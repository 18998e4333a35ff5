import { TestBed } from '@angular/core/testing';
import { DataBeahaviorService } from './data-behavior.service';

describe('DataBeahaviorService', () => {
  it('hands over the chosen policy itself, and nothing of it to the next person', () => {
    const state = TestBed.inject(DataBeahaviorService);
    const policy = { poliza: '7', inciso: '1', hasPolicy: true };
    expect(state.selected()).toBeUndefined();
    state.$getArrayPolicy.value.push(policy);
    for (const bound of [[policy], policy]) {
      state.bindingFilterObject(bound);
      expect(state.selected()).toBe(policy);
    }

    state.reset();
    expect(state.selected()).toBeUndefined();
    expect(state.$getArrayPolicy.value).toEqual([]);
  });
});
