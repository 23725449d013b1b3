import { expect, it } from 'vitest';
import { EchoMemory } from './EchoMemory';

const spoken =
  'The new samples arrived yesterday, and two of them still need a second check before we can send the offer. ' +
  'The laboratory has promised an answer by Thursday, so the contract should be ready at the end of the week. ' +
  'Until then nobody should talk to the customer about prices, since the discount is not yet agreed.';

it.each([
  ['its own words', 'two of them still need a second check', 0, true],
  ['its own words, misheard', 'Two off them still need the second check!', 0, true],
  ['the same words later', 'two of them still need a second check', 15_001, false],
  ['an answer with the same letters', 'Yes, I can do that on Thursday', 0, false],
  ['another answer', 'That sounds right to me', 0, false],
  ['too little to tell', 'offer', 0, false],
])('knows %s', (_name, heard, afterMs, isEcho) => {
  const echoes = new EchoMemory();
  echoes.remember(spoken, 0);
  expect(echoes.isEcho(heard, afterMs)).toBe(isEcho);
});
