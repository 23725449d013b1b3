/*
 * Holds the sample contributions of a harbour project as plain data: requests in English, Japanese
 * and Vietnamese, each with an author, an age in days, a status and sometimes comments and files.
 * plantContribution in plantHoldings.ts turns entries of this shape into stored records, and
 * plantHistory derives the matching events from the same fields, so a changed day or status shows
 * in both. Ids come from the position in the list, so an entry inserted in the middle renumbers
 * those after it. Files are tied to the project's documents by name alone.
 */
import type { ContributionSeed } from './HoldingsSeed.ts';

/**
 * Comments are tuples of author, days ago and body, oldest first, because the last one counts
 * twice: its day becomes updated_at, and for an entry that is not open its author and day become
 * those of the decision. 'Cold storage first in Hai Phong' is thus approved 12 days ago, though
 * written 13 days ago. 'Thirty minutes without a connection' has no comments, so the project's
 * owner decides it at 33 - 0.5 = 32.5. A file whose name matches a document reuses that document's
 * file; otherwise its content comes from the second element, or from an empty text.
 */
export const harbourContributions: ContributionSeed[] = [
  {
    title: 'Show the waiting time in large digits',
    body: `## Detailed description
From the crane cabin the waiting time can't be read. It stands in the same size as the plate.

## Expected result
The minutes are readable from forty metres, also at night.`,
    by: 'kenji',
    day: 0.3,
    status: 'open',
    comments: [
      ['aiko', 0.25, 'Agreed. Could the plate shrink instead? Drivers know their own number.'],
      ['minh', 0.1, 'I can try three sizes on the test screen **tomorrow**.'],
    ],
    files: [['View from the cabin.png']],
  },
  {
    title: '夜間モードの明るさ',
    body: `## 詳細説明
夜間、画面が明るすぎて構内が見えにくくなります。

## 期待する結果
22 時から 5 時まで、自動で暗い配色に切り替わる。`,
    by: 'yuki',
    day: 1,
    status: 'open',
    comments: [['kenji', 0.8, '雨の日は反射も強いので、手動でも切り替えられると助かります。']],
  },
  {
    title: 'Báo động khi container lạnh mất điện',
    body: 'Hiện nay chỉ phát hiện khi đi kiểm tra. Bảng chung nên đổi màu ngay khi mất điện quá năm phút.',
    by: 'vy',
    day: 2,
    status: 'open',
    comments: [
      ['nadia', 1.6, 'Bảo hiểm cũng yêu cầu ghi lại thời điểm mất điện.'],
      ['vy', 1.5, 'Vâng, tôi sẽ bổ sung vào mô tả.'],
      ['tom', 1.2, 'Is the signal available from the plugs, or do we need sensors?'],
    ],
    files: [
      ['Nhật ký mất điện tháng 9.csv', 'ngày,số phút\n04,12\n17,31\n'],
      ['Sơ đồ ổ cắm.txt', 'Ổ cắm số 1 đến 24 nằm dọc hàng rào phía đông.\n'],
    ],
  },
  {
    title: 'A printed list for the first week',
    body: 'People will trust the board sooner if yesterday’s list hangs beside it. One page per shift is enough.',
    by: 'tom',
    day: 4,
    status: 'open',
  },
  {
    title: 'Undo for a moved truck',
    body: 'Moving a truck to the wrong bay takes three steps to put right. One **undo** within ten seconds would do.',
    by: 'aiko',
    day: 6,
    status: 'open',
    comments: [['yuki', 5.5, 'This happened twice on Monday alone.']],
  },
  {
    title: 'Cold storage first in Hai Phong',
    body: `Most claims come from cold containers.
Starting there shows the benefit within two weeks.`,
    by: 'nadia',
    day: 13,
    status: 'approved',
    comments: [
      ['vy', 12.5, 'Tổ kho lạnh đã sẵn sàng.'],
      ['minh', 12, 'Approved by the committee on the 14th.'],
    ],
    files: [['Danh sách kiểm tra kho lạnh.txt']],
  },
  {
    title: '無線の定型文を三か国語で',
    body: '運転手の四割は日本語以外で話します。定型文を三か国語で用意し、無線機のそばに掲示します。',
    by: 'yuki',
    day: 27,
    status: 'approved',
    comments: [['tom', 26.5, 'Good idea. The list is in the documents now.']],
    files: [['Radio phrases in three languages.txt']],
  },
  {
    title: 'Thirty minutes without a connection',
    body: 'The yard network fails about once a month. The board keeps the last state and takes changes until the line is back.',
    by: 'minh',
    day: 33,
    status: 'approved',
  },
  {
    title: 'Track drivers by phone position',
    body: 'We would know ten minutes earlier who arrives.',
    by: 'kenji',
    day: 22,
    status: 'rejected',
    comments: [
      [
        'nadia',
        21.5,
        'The works council won’t accept this without a written purpose and an end date.',
      ],
      ['minh', 21, 'Rejected for now. The gate camera gives us four minutes’ notice.'],
    ],
  },
  {
    title: 'Thay bộ đàm bằng ứng dụng nhắn tin',
    body: 'Nhắn tin để lại dấu vết và không bị nhiễu.',
    by: 'vy',
    day: 30,
    status: 'rejected',
    comments: [['tom', 29, 'Nobody may type while driving. The radio stays.']],
  },
  {
    title: 'Wrong plate after a page reload',
    body: 'After reloading, bay 3 showed the plate of bay 4 for some seconds.',
    by: 'aiko',
    day: 17,
    status: 'closed',
    comments: [['minh', 16, 'Fixed on Thursday and checked in both yards.']],
    files: [['Reload, bay 3.png']],
  },
  {
    title: '受付カウンターの椅子',
    body: '夜間は立ったままの作業が長いので、高めの椅子を二脚お願いします。',
    by: 'kenji',
    day: 44,
    status: 'closed',
    comments: [['aiko', 43, '総務に依頼しました。来週届きます。']],
  },
];
