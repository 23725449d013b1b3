/*
 * Checks how the text of a slide item is read, from the raw entry to what is shown. The tables go
 * from splitting title and detail, through finding a figure in a sentence, to the figure of a
 * whole planned item. The last tests cover what depends on the slide around an item: details
 * borrowed from bullets, and the language its texts are in.
 */
import { expect, it } from 'vitest';
import type { Slide, SlideEntry } from '../../foundation/records/presentation';
import { itemFigure, parseMetric } from './parseMetric';
import { planItems } from './planSlide';
import { parseSlideItem, sameSlideText } from './slideItemText';
import { itemDetailText } from './slideItems';
import { slideLanguage } from './slideLabels';

/**
 * The texts are blank and there are no bullets unless a test sets them, so a result can come only
 * from the fields it passes.
 */
const slide = (fields: Partial<Slide>): Slide => ({
  index: 1,
  layout: 'split',
  type: '',
  title: '',
  ...fields,
});

// Several rows sit on a border of the parser. A first half of 43 letters is one too long for a
// title before a dash, and `10 - 20%` is a range and stays whole. `{"step one": "x"}` is valid
// JSON without a known key, so it is split at its colon like a sentence. The line break inside the
// JSON text is folded into a space before parsing, which would otherwise fail.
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
  ['10 - 20% faster', '10 - 20% faster', ''],
  ['Phase 1 - 2 weeks', 'Phase 1', '2 weeks'],
  [null, '', ''],
])('reads %j', (item, title, detail) => {
  expect(parseSlideItem(item)).toEqual({ title, detail });
});

// A year counts only where nothing better is found: `Founded 2015` gives 2015, but `2025 revenue:
// $3M` gives $3M. Numbers within names, as in `COVID-19`, are no figures; then the fallback `01`
// is the value and the whole text the label.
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
  ['$1.2M: yearly revenue', '$1.2M', 'yearly revenue'],
  ['US$1.2–1.5 million saved', 'US$1.2–1.5 million', 'saved'],
  ['-€3.5bn debt', '-€3.5bn', 'debt'],
  ['10-20% faster checkout', '10-20%', 'faster checkout'],
  ['5 to 10 days saved', '5 to 10', 'days saved'],
  ['−12% costs', '−12%', 'costs'],
  ['500+ customers', '500+', 'customers'],
  ['24/7 support', '24/7', 'support'],
  ['No. 1 in Japan', 'No. 1', 'in Japan'],
  ['1st place', '1st', 'place'],
  ['100km of cable', '100km', 'of cable'],
  ['Q3 revenue: +8%', '+8%', 'Q3 revenue:'],
  ['CO2 emissions -30%', '-30%', 'CO2 emissions'],
  ['COVID-19 cases down', '01', 'COVID-19 cases down'],
  ['5G covers 80% of homes', '80%', '5G covers 80% of homes'],
  ['2025 revenue: $3M', '$3M', '2025 revenue:'],
  ['Founded 2015', '2015', 'Founded'],
  ['Phase 2 cut costs 30%', '30%', 'Phase 2 cut costs'],
  ['Revenue up 12% in Q3', '12%', 'Revenue up in Q3'],
  ['Cut costs by 30%', '30%', 'Cut costs by 30%'],
  ['Alerts answered in 5 minutes', '5', 'Alerts answered in 5 minutes'],
  ['Average wait: 13 minutes', '13 minutes', 'Average wait:'],
  ['Faster checkout (30%)', '30%', 'Faster checkout'],
  ['120億円の売上', '120億円', 'の売上'],
  ['１２０％の達成率', '１２０％', 'の達成率'],
  ['売上¥3.2億', '¥3.2億', '売上'],
  ['1億2000万円の削減', '1億2000万円', 'の削減'],
  ['3〜5日の短縮', '3〜5日', 'の短縮'],
  ['第3四半期の売上: +8%', '+8%', '第3四半期の売上:'],
  ['3分野で成長', '3', '分野で成長'],
  ['待ち時間を30%短縮', '30%', '待ち時間を短縮'],
  ['対応は5分以内', '5分', '対応は5分以内'],
  ['1,5 tỷ doanh thu', '1,5 tỷ', 'doanh thu'],
  ['2.5 triệu đồng mỗi tháng', '2.5 triệu đồng', 'mỗi tháng'],
  ['Quý 3 tăng 8%', '8%', 'Quý 3 tăng'],
  ['500.000₫ một vé', '500.000₫', 'một vé'],
])('splits the figure from "%s"', (text, value, label) => {
  expect(parseMetric(text, '01')).toEqual({ value, label });
});

// The two rows about waiting differ in `title_html`: with it, title and content keep their places,
// without it the figure in the content becomes the value. A bare `45` has an empty label here,
// though `parseMetric` alone repeats the number.
it.each<[SlideEntry, string, string]>([
  [{ id: 'a', title: '13 minutes', content: 'average wait' }, '13 minutes', 'average wait'],
  [{ id: 'a', title: 'Average wait', content: '13 minutes' }, '13 minutes', 'Average wait:'],
  [{ id: 'a', title: '2025', content: '$3M revenue' }, '2025', '$3M revenue'],
  [{ id: 'a', title: '3/4 of calls', content: 'since 2024' }, '3/4 of calls', 'since 2024'],
  [
    { id: 'a', title: 'Wait', title_html: '<b>Wait</b>', content: '13 minutes' },
    'Wait',
    '13 minutes',
  ],
  ['45', '45', ''],
])('shows %j as a figure', (entry, value, label) => {
  // Goes through `planItems`, so that `itemFigure` gets an item of the same shape as on a slide.
  const [item] = planItems(slide({}), [entry]);
  expect(itemFigure(item!, '01')).toEqual({ value, label });
});

it('takes a missing detail from the bullet at its place, never from the notes', () => {
  const notes = 'Say this aloud. Nobody may read it.';
  // The blank bullet is skipped before places are counted, so `Two teams` belongs to the second
  // item and the third finds none. `Kick-off!` is kept as a detail because the exclamation mark is
  // not ignored in comparing.
  const bullets = ['Kick-off!', '', 'Two teams'];
  const told = slide({ bullets, notes, visual_items: ['Kick off', 'Teams', 'Budget'] });
  const details = told.visual_items?.map((item, position) => itemDetailText(told, item, position));
  expect(details).toEqual(['Kick-off!', 'Two teams', '']);
  // Hyphen and brackets count as spaces, and two empty texts are never the same.
  expect([sameSlideText('Kick-off (phase 1)', 'kick off phase 1'), sameSlideText('', '')]).toEqual([
    true,
    false,
  ]);
});

// One accented letter is enough for `vi`, also when it is written with separate combining marks,
// and Japanese wins where both occur.
it.each([
  ['Roadmap 2025', 'en'],
  ['Café strategy', 'vi'],
  ['To\u0302\u0309ng quan', 'vi'],
  ['Tổng quan 会議', 'ja'],
])('knows that "%s" is %s', (subtitle, language) => {
  expect(slideLanguage(slide({ subtitle }))).toBe(language);
});
