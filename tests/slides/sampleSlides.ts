/*
 * Builds slides with invented words in English, Japanese or Vietnamese. The words of the language
 * are picked first, then as many items as asked for are cut into title and detail, and the same
 * items go into the bullets and the visual, with or without pictures. The result depends on the
 * arguments alone, so equal calls give equal slides.
 */
import type { Slide } from '../../src/foundation/records/presentation';
import type { UiLanguage } from '../../src/foundation/ui_language/uiLanguage';

/**
 * The record below demands one of these for each `UiLanguage`, so a new language does not compile
 * until it has its words.
 */
type Words = {
  type: string;
  title: string;
  subtitle: string;
  heading: string;
  /**
   * An entry is cut at ": " and only the first two parts are used, so a second ": " would lose the
   * rest. The list must not be empty, because places are taken modulo its length.
   */
  items: string[];
  /** In place of the items where a design is made for them. */
  figures: string[];
};

/** Of the length that people write: "title: detail". */
const words: Record<UiLanguage, Words> = {
  en: {
    type: 'Night crew',
    title: 'Two harbours will share one board before the summer season',
    subtitle: 'Ships, cranes and trucks are planned twice today, and the night crew pays for it.',
    heading: 'What one board gives back',
    items: [
      '40 minutes saved at every shift change: No more copying berths from board to board by hand.',
      'One call per incident: The port with the earlier tide decides, and everybody else reads along.',
      'Trucks arrive on time: Slots follow the ship, not the calendar on the wall of the gate.',
      'Alerts answered in 5 minutes: Each one has a name on it before it leaves the screen.',
      'Customs sees the plan a day earlier: The list goes out at noon in three languages.',
      'No ship without a berth: A free place is offered before the pilot has to ask for one.',
    ],
    figures: [
      '$1.2M: saved a year at both harbours',
      '10–20% faster turnaround',
      '13 minutes: average wait at the gate',
      'CO2 emissions: −30%',
      'Alerts answered in 5 minutes: Each one has a name on it before it leaves the screen.',
      'Customs sees the plan a day earlier: The list goes out at noon in three languages.',
    ],
  },
  ja: {
    type: '夜勤の引き継ぎ',
    title: '夏の繁忙期までに、二つの港が一つのボードを共有します',
    subtitle:
      '船とクレーンとトラックの計画が二重になっていて、しわ寄せは夜勤の担当者に来ています。',
    heading: '一つのボードで戻ってくるもの',
    items: [
      '交代のたびに40分の節約: 岸壁の番号を別のボードへ手で書き写す必要がなくなります。',
      '連絡は一回で済みます: 潮の早い港が判断し、ほかの全員は同じ画面で確認します。',
      'トラックが時間どおりに到着: 予約枠はゲートの暦ではなく、船の動きに合わせて変わります。',
      '警報への対応は5分以内: 画面から消える前に、必ず担当者の名前が付きます。',
      '税関へは一日早く共有: 計画表は毎日正午に、三つの言語で送られます。',
      '待たせる船をなくします: 水先人から問い合わせが来る前に、空いている岸壁を案内します。',
    ],
    figures: [
      '3.2億円: 二つの港で年間に節約できる費用',
      '荷役の待ち時間を10〜20%短縮',
      '平均13分: ゲートでの待ち時間',
      '第3四半期の取扱量: +8%',
      '警報への対応は5分以内: 画面から消える前に、必ず担当者の名前が付きます。',
      '税関へは一日早く共有: 計画表は毎日正午に、三つの言語で送られます。',
    ],
  },
  vi: {
    type: 'Bàn giao ca đêm',
    title: 'Hai cảng sẽ dùng chung một bảng điều phối trước mùa cao điểm',
    subtitle: 'Tàu, cần cẩu và xe tải đang được lên kế hoạch hai lần, và ca đêm phải gánh hậu quả.',
    heading: 'Một bảng chung mang lại điều gì',
    items: [
      'Tiết kiệm 40 phút mỗi lần đổi ca: Không còn phải chép tay số cầu cảng từ bảng này sang bảng khác.',
      'Mỗi sự cố chỉ một cuộc gọi: Cảng có thủy triều sớm hơn quyết định, mọi người cùng theo dõi.',
      'Xe tải đến đúng giờ: Khung giờ đi theo con tàu chứ không theo tờ lịch treo ở cổng.',
      'Cảnh báo được xử lý trong 5 phút: Mỗi cảnh báo đều có người phụ trách trước khi rời màn hình.',
      'Hải quan nhận kế hoạch sớm một ngày: Danh sách được gửi vào buổi trưa bằng ba ngôn ngữ.',
      'Không tàu nào phải chờ cầu cảng: Chỗ trống được báo trước khi hoa tiêu phải hỏi.',
    ],
    figures: [
      '1,5 tỷ đồng: tiết kiệm mỗi năm ở cả hai cảng',
      'Giảm 10–20% thời gian bốc dỡ',
      '13 phút: thời gian chờ trung bình ở cổng',
      'Sản lượng quý 3: +8%',
      'Cảnh báo được xử lý trong 5 phút: Mỗi cảnh báo đều có người phụ trách.',
      'Hải quan nhận kế hoạch sớm một ngày: Danh sách được gửi bằng ba ngôn ngữ.',
    ],
  },
};

/**
 * "long": people have written much more than fits well. "pictures": each item of the visual has one;
 * "album": so have the items of the text.
 */
export type SampleContent = 'plain' | 'long' | 'pictures' | 'album';

type Sample = {
  /**
   * Passed on unchanged. The sheet packs two numbers into it: row 2 with 6 items gives 26, and its
   * caption gets the 6 back with `% 10`, which holds for counts up to 9.
   */
  index: number;
  layout: string;
  variant: string;
  /** How many items it has. */
  count: number;
  /**
   * Counts as "plain" when left out.
   */
  content?: SampleContent;
};

/**
 * Encoded because a bare `#` of a colour would start the URL's fragment and cut the drawing off
 * there.
 */
const picture =
  'data:image/svg+xml,' +
  encodeURIComponent(
    `<svg xmlns="http://www.w3.org/2000/svg" width="800" height="500"><rect width="800" height="500" fill="#7dd3fc"/><path d="M0 330h800v170H0z" fill="#0369a1"/><path d="M180 300h440l-60 90H240z" fill="#fff7ed"/></svg>`,
  );

/** A slide as the server makes them. */
export function sampleSlide(
  language: UiLanguage,
  { index, layout, variant, count, content: kind = 'plain' }: Sample,
): Slide {
  // `texts` keeps what is left over: the two lists.
  const { type, title, subtitle, heading, ...texts } = words[language];
  const items = layout === 'kpi_grid' ? texts.figures : texts.items;
  const isLong = kind === 'long';
  // Places beyond the list start over: with six items and a count of 8, places 6 and 7 repeat the
  // first two texts, while their ids `item-6` and `item-7` stay unique. A count of 0 gives empty
  // lists.
  const shown = Array.from({ length: count }, (_, place) => {
    // "13 minutes: average wait at the gate" becomes the name "13 minutes" and the content
    // "average wait at the gate". "10–20% faster turnaround" has no ": ", so all of it is the name
    // and the content is empty.
    const [name = '', content = ''] = items[place % items.length]!.split(': ');
    // Long content gets the subtitle appended; `trim` removes the blank that would lead where the
    // content is empty.
    return {
      id: `item-${place}`,
      title: name,
      content: isLong ? `${content} ${subtitle}`.trim() : content,
    };
  });
  // Copies the items, so `shown` stays without images and can still fill the bullets while the
  // visual has pictures.
  const pictured = shown.map((item) => ({ ...item, image: { url: picture } }));
  return {
    index,
    layout,
    variant,
    type,
    title: isLong ? `${title}: ${heading}` : title,
    subtitle,
    visual_title: heading,
    bullets: kind === 'album' ? pictured : shown,
    visual_items: kind === 'album' || kind === 'pictures' ? pictured : shown,
  };
}
