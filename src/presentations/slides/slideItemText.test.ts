import { expect, it } from 'vitest';
import type { Slide } from '../../foundation/records/presentation';
import { parseMetric } from './parseMetric';
import { parseSlideItem, sameSlideText } from './slideItemText';
import { itemDetailText } from './slideItems';
import { slideLanguage } from './slideLabels';

const slide = (fields: Partial<Slide>): Slide => ({
  index: 1,
  layout: 'split',
  type: '',
  title: '',
  ...fields,
});

it.each<[unknown, string, string]>([
  [{ title: 'Kickoff', content: 'Align scope' }, 'Kickoff', 'Align scope'],
  [{ ' Title': 'A', Description: 'B' }, 'A', 'B'],
  [{ name: 'X', content: 'x' }, 'X', ''],
  [{ summary: 'Only detail' }, 'Only detail', ''],
  [{ metric: 42, title: ['no text'] }, '42', ''],
  [{ color: 'red' }, '', ''],
  ['{"title": "Plan", "content": "Ship\n v2"}', 'Plan', 'Ship v2'],
  [String.raw`{'title': 'Plan', 'content': 'It\'s done'}`, 'Plan', "It's done"],
  ['{"step one": "x"}', '{"step one"', '"x"}'],
  ['Goal: reduce waiting time', 'Goal', 'reduce waiting time'],
  ['Meeting at 12:30', 'Meeting at 12:30', ''],
  ['A: B：  C', 'A', 'B: C'],
  [': no title', ': no title', ''],
  ['Phase 1 - Discovery – Interviews', 'Phase 1', 'Discovery - Interviews'],
  [`${'x'.repeat(43)} - y`, `${'x'.repeat(43)} - y`, ''],
  ['well-known', 'well-known', ''],
  [null, '', ''],
])('reads %j', (item, title, detail) => {
  expect(parseSlideItem(item)).toEqual({ title, detail });
});

it.each([
  ['30%: faster checkout', '30%', 'faster checkout'],
  ['Satisfaction 4.5', '4.5', 'Satisfaction'],
  ['-12.5% cost', '-12.5%', 'cost'],
  ['3 件の改善', '3 件', 'の改善'],
  ['45', '45', '45'],
  ['Reduce wait time: 30%', '30%', 'Reduce wait time:'],
  ['No number here', '01', 'No number here'],
  ['30 minutes saved', '30', 'minutes saved'],
  ['24 hours a day', '24', 'hours a day'],
  ['12 mục tiêu', '12', 'mục tiêu'],
  ['12 m saved', '12 m', 'saved'],
  ['3x fewer calls', '3x', 'fewer calls'],
  ['1,200,000 visitors', '1,200,000', 'visitors'],
  ['1.200.000,5 đồng', '1.200.000,5', 'đồng'],
])('splits the figure from "%s"', (text, value, label) => {
  expect(parseMetric(text, '01')).toEqual({ value, label });
});

it('takes a missing detail from the bullet at its place, never from the notes', () => {
  const notes = 'Say this aloud. Nobody may read it.';
  const bullets = ['Kick-off!', '', 'Two teams'];
  const told = slide({ bullets, notes, visual_items: ['Kick off', 'Teams', 'Budget'] });
  const details = told.visual_items?.map((item, position) => itemDetailText(told, item, position));
  expect(details).toEqual(['Kick-off!', 'Two teams', '']);
  expect([sameSlideText('Kick-off (phase 1)', 'kick off phase 1'), sameSlideText('', '')]).toEqual([
    true,
    false,
  ]);
});

it.each([
  ['Roadmap 2025', 'en'],
  ['Café strategy', 'vi'],
  ['To\u0302\u0309ng quan', 'vi'],
  ['Tổng quan 会議', 'ja'],
])('knows that "%s" is %s', (subtitle, language) => {
  expect(slideLanguage(slide({ subtitle }))).toBe(language);
});
