/*
 * Describes one deck that gathers the unusual cases a slide may bring, in the seed form that
 * `plantDeck` expands. Entries come as tuples, which get their missing fields there, and as
 * strings, null or whole objects, which arrive exactly as written here. Slide numbers leave gaps
 * on purpose of the data: 2 is followed by 5 and 14 by 20, and planting keeps them, so a slide's
 * number isn't its position. The deck's theme applies to a slide unless its `design` names another
 * `backgroundPreset`, as slide 9 does with `emerald_grid`. The deck is shared by a token without a
 * password.
 */
import type { DeckSeed, EntrySeed } from './DeckSeed.ts';

/**
 * The empty fields of an entry written out as an object. `plantEntry` completes only tuples, so
 * such an entry has to bring these itself. Spread it first, since later fields must win: `rich_1`
 * replaces the null `title_html` with its markup and keeps `content_html` null. No style fields
 * are included, so `rich_2` has none at all, while the tuple beside it on slide 7 is given empty
 * ones. Both shapes therefore occur within one list. The object is shared by its users, which does
 * no harm as it holds nothing but nulls and is copied by the spread.
 */
const entry = { title_html: null, content_html: null, icon_key: null, image: null };

/**
 * Builds an entry with an image, which the tuple form can't express because `plantEntry` sets
 * `image` to null for tuples. The file name serves three times: `yard.png` gives the id
 * `picture_yard.png`, the content `yard.png` and the address `/uploads/decks/yard.png`. Using one
 * file twice on a slide would thus give two entries the same id. `style` belongs to the image, not
 * to the entry's card, and is an empty object if left out. `image` has to follow the spread of
 * `entry`, or its null would replace the picture. Nothing here checks that the file exists.
 */
const withPicture = (title: string, file: string, style = {}): EntrySeed => ({
  ...entry,
  id: `picture_${file}`,
  title,
  content: file,
  image: { url: `/uploads/decks/${file}`, style },
});

/** All that a deck may hold, and much that it shouldn't. */
export const sampler: DeckSeed = {
  id: 'sampler',
  title: 'Sampler',
  heading: 'Everything a deck can hold',
  by: 'tom',
  day: 70,
  sources: [1, 0, 0],
  theme: 'executive_navy',
  share: ['sampler'],
  slides: [
    {
      index: 1,
      layout: 'Cover',
      type: 'Sampler',
      title: 'Everything a deck can hold',
      subtitle: 'With a picture behind it',
      design: { backgroundImage: '/uploads/decks/yard.png' },
    },
    {
      index: 2,
      layout: 'split',
      type: 'Manual',
      title: 'Uncovered one by one',
      subtitle: 'Title first, then third, second, and the rest together',
      variant: 'balanced_split',
      bullets: [
        ['Comes third', 'After the next one'],
        ['Comes second', 'Before the one above'],
        ['Comes last', 'Together with the cards'],
      ],
      visual_title: 'Cards',
      items: [
        ['One', 'With the last line'],
        ['Two', 'With the last line'],
      ],
      design: { revealMode: 'manual', itemOrder: [0, 0, 1, 3, 2, 5, 5, 5, 5] },
    },
    {
      index: 5,
      layout: 'process',
      type: 'Pictures',
      title: 'Four pictures, two of which never come',
      items: [
        withPicture('A photograph', 'yard.png', { fit: 'cover', height_px: 220 }),
        withPicture('A drawing', 'screen.webp', { width_percent: 80, background_color: '#ffffff' }),
        withPicture('One that is gone', 'gone.png'),
        withPicture('A page in its place', 'page.png'),
      ],
    },
    {
      index: 6,
      layout: 'screen_flow',
      type: 'Entries',
      title: 'Entries of every kind',
      items: [
        'Plain text: with a detail after the colon',
        '{"label": "Text like a record", "description": "Read by its keys"}',
        "{'title': 'Single quotes', 'role': 'No proper record, yet readable'}",
        { Heading: 'Other keys', outcome: 'Found in any case' },
        null,
        '',
      ],
    },
    {
      index: 7,
      layout: 'branches',
      type: 'Rich texts',
      type_html: '<b>Rich</b> texts',
      title: 'Bold, coloured and harmless',
      title_html:
        'Bold, <span style="color: #34d399; position: fixed">coloured</span> and <b onclick="alert(1)">harmless</b><script>window.wasHarmed = true</script>',
      subtitle: 'What must not run is gone',
      subtitle_html:
        'What must not <u>run</u> is gone<img src="x" onerror="window.wasHarmed = true"><iframe srcdoc="<script>parent.wasHarmed = true</script>"></iframe>',
      subtitle_style: { font_style: 'italic' },
      items: [
        {
          ...entry,
          id: 'rich_1',
          title: 'Underlined',
          title_html: '<u>Underlined</u>',
          content: 'On a light card',
          style: { background_color: '#fef3c7', border: { radius: 24 } },
          title_style: { text_color: '#9a3412' },
          content_style: { text_color: '#431407' },
        },
        {
          ...entry,
          id: 'rich_2',
          title: 'A link',
          title_html: '<a href="javascript:window.wasHarmed = true">A link</a>',
          content: 'That leads nowhere',
        },
        ['x < y & "z"', 'Signs that are no markup'],
      ],
    },
    {
      index: 8,
      layout: 'monitor_mock',
      type: '運用',
      title: '夜間の受付を一枚のボードで見渡す',
      subtitle: '待ち時間、空きバース、次の船をまとめて表示します',
      visual_title: '大阪　四番ゲート',
      items: [
        ['構内のトラック', '四十のうち二十七のバースを使用中', 'vehicle'],
        ['最長の待ち時間', '14分、短縮中', 'waiting_notice'],
        ['冷凍コンテナ', '九台すべて電源に接続済み', 'security'],
      ],
    },
    {
      index: 9,
      layout: 'architecture',
      type: 'Kiến trúc',
      title: 'Bốn phần có thể hỏng riêng từng phần một',
      subtitle: 'Không phần nào cần phần khác để giữ cổng luôn mở',
      visual_title: 'Bảng điều phối',
      items: [
        ['Camera và cân', 'Đọc biển số và trọng lượng', 'qr_scan'],
        ['Kế hoạch chung', 'Giữ mọi lượt xe, bến và cẩu', 'database'],
        ['Màn hình treo tường', 'Vẫn hiển thị khi mất mạng một giờ', 'dashboard'],
        ['Hải quan', 'Cùng đọc, không thay đổi gì', 'system_link'],
      ],
      design: { backgroundPreset: 'emerald_grid' },
    },
    {
      index: 10,
      layout: 'idea_cards',
      type: 'Long texts',
      title:
        'A title that uses every one of its hundred and twenty characters, because somebody will always write one that long, ok',
      subtitle:
        'And a subtitle that goes on for two hundred and sixty characters, which is more than anybody in the last row can read while somebody else is speaking; it is allowed all the same, so the slide has to find room for it without pushing the cards out of sight.',
      items: [1, 2, 3, 4, 5, 6].map((number): EntrySeed => [
        `Idea number ${number} with a name that needs more than one line`,
        'And a text that tells all there is to tell about it: who had it, what it costs, whom it helps, and why nobody did it earlier.',
      ]),
      design: { backgroundPreset: 'midnight_violet' },
    },
    {
      index: 12,
      layout: 'metrics',
      type: 'Numbers',
      title: 'Numbers keep their units and their words',
      items: [
        '30 minutes saved',
        '1,200,000 visitors',
        '4.5x faster',
        '24 hours a day',
        '3 件の改善',
      ],
      design: { backgroundPreset: 'cloud_blue' },
    },
    {
      index: 13,
      layout: 'comparison_table',
      type: 'No visuals',
      title: 'Bullets take the place of cards',
      bullets: [
        ['Before', 'Two boards'],
        ['After', 'One board'],
        ['Later', 'No board at all'],
        ['Never', 'Three boards'],
      ],
      design: { backgroundPreset: 'warm_paper' },
    },
    {
      index: 14,
      layout: 'timeline',
      type: 'Many steps',
      title: 'Nine milestones',
      items: ['Ask', 'Plan', 'Draw', 'Build', 'Try', 'Mend', 'Teach', 'Open', 'Rest'].map(
        (title, index): EntrySeed => [title, `Week ${index * 2 + 1}`],
      ),
      design: { backgroundPreset: 'mint_white', transition: 'none' },
    },
    {
      index: 20,
      layout: 'closing',
      type: '',
      title: 'The end',
      notes: 'Only for the speaker:\u000ba line with a control character.',
      design: { textColor: '#ffffff', iconColor: '#22d3ee' },
    },
  ],
};
