import assert from 'node:assert/strict';
import { test } from 'node:test';
import { trip } from './roads.ts';

test('a helper never stands still on the way, and ends at the claim', () => {
  const to = { lat: 19.4326, lng: -99.1332 };
  for (const side of [0.005, -0.005]) {
    const { at } = trip({ lat: to.lat + side, lng: to.lng + 0.004 }, to);
    const spots = [0, 0.2, 0.4, 0.6, 0.8, 1].map(at);
    assert.equal(new Set(spots.map((spot) => JSON.stringify(spot))).size, spots.length);
    assert.ok(Math.hypot(spots[5].lat - to.lat, spots[5].lng - to.lng) < 0.001);
  }
});
