/*
 * Lists the sample documents of a harbour project, newest first, as data from which plantDocument
 * builds stored records and sampleFile builds the bytes. The extension in a name decides the
 * format of the file, so the name and the text have to fit together. A document without a state
 * ends up read and synced; the others show one at work, a failed reading, or a vector status other
 * than synced. plantHistory adds one upload event for each entry. Contributions find their
 * attachments by exact name, so renaming a document here breaks that link without an error.
 */
import type { DocumentSeed } from './HoldingsSeed.ts';

/**
 * The writers set limits on the text. In an .xlsx each comma starts a new cell, so 'Week,Osaka,Hai
 * Phong' gives three, and a .pdf can show western letters only. A .png is drawn from its name, so
 * its text stays empty. The states 'queued' and 'reading' become a work record, with 'reading'
 * starting three seconds back. Planted together with the 12 harbour contributions, 7 of them
 * decided, these 23 entries give plantHistory 23 + 12 + 7 = 42 events before it counts others. Its
 * limit is 45, so further entries can push the oldest events out.
 */
export const harbourDocuments: DocumentSeed[] = [
  {
    name: 'Driver app, third draft.png',
    description: 'Screens for arrival, waiting and departure',
    by: 'yuki',
    day: 0,
    text: '',
    state: 'queued',
  },
  {
    name: 'Cutover weekend checklist.md',
    by: 'minh',
    day: 0,
    state: 'reading',
    text: `# Cutover weekend
Both yards stop taking new bookings on Friday at 18:00 local time.
The old board stays readable until Monday noon, so that nobody works from memory.
Who signs off the first convoy on Saturday morning?
`,
  },
  {
    name: 'Dispatch board requirements.docx',
    description: 'What both yards agreed on in the workshops',
    by: 'aiko',
    day: 2,
    text: `Every truck shows its gate, its bay and its waiting time on one shared board.
A dispatcher can move a truck to another bay with one hand, wearing gloves.
The board must go on working for thirty minutes without a connection.
Should drivers see the waiting time of other trucks?
`,
  },
  {
    name: '大阪ヤード_配車の流れ.docx',
    description: '現在の流れと、変更後の流れ',
    by: 'kenji',
    day: 3,
    text: `現在は、受付、計量、配車の三か所で同じ番号を入力しています。
新しい画面では、受付で一度入力した番号がすべての担当者に届きます。
夜間は二名体制のため、電話での確認をなくすことが最優先です。
`,
  },
  {
    name: 'Quy trình điều xe Hải Phòng.docx',
    description: 'Bản đã thống nhất với tổ trưởng ca ngày',
    by: 'vy',
    day: 4,
    text: `Xe vào cổng số 2 phải có mã chuyến trước khi qua cân.
Tổ trưởng ca xác nhận bãi đỗ trong vòng năm phút sau khi xe đến.
Container lạnh luôn được ưu tiên cắm điện trước khi làm giấy tờ.
`,
  },
  {
    name: 'Rollout plan.xlsx',
    by: 'tom',
    day: 5,
    text: `Week,Osaka,Hai Phong
1,Board on one screen beside the old one,Cabling and screens
2,Day shift works with the new board,Training in two groups
3,Night shift follows,Board on one screen beside the old one
4,Old board switched off,Both shifts work with the new board
`,
  },
  {
    name: 'Night shift interviews.md',
    description: 'Six talks of twenty minutes',
    by: 'nadia',
    day: 7,
    text: `# What the night shift told us
Trucks wait longest between two and four, when one person covers gate and scale.
Four of six dispatchers keep a paper list, because the old board forgets changes.
Nobody wants another device to carry.
Can the radio stay the first way to reach a driver?
`,
  },
  {
    name: '運転手アンケート.xlsx',
    description: '回答 48 名',
    by: 'yuki',
    day: 9,
    text: `質問,はい,いいえ
待ち時間を事前に知りたい,44,4
スマートフォンを運転席で使える,31,17
案内は日本語だけで十分,19,29
`,
  },
  {
    name: 'Gate delays by hour.csv',
    by: 'aiko',
    day: 11,
    text: `hour,osaka_minutes,hai_phong_minutes
02,41,18
06,12,27
10,9,33
14,14,31
18,22,16
22,35,14
`,
  },
  {
    name: 'Danh sách kiểm tra kho lạnh.txt',
    by: 'minh',
    day: 12,
    text: `Kiểm tra nhiệt độ mỗi hai giờ và ghi lại trên bảng chung.
Nếu nhiệt độ lệch quá 2 độ, gọi kỹ thuật trước khi mở cửa container.
Ai chịu trách nhiệm ghi nhiệt độ trong giờ giao ca?
`,
  },
  {
    name: 'Steering committee, September.pdf',
    description: 'Signed minutes',
    by: 'tom',
    day: 14,
    text: `The committee approved the budget for eleven wall screens and two spare units.
Hai Phong goes first with cold storage, because claims are highest there.
The old contract ends on 31 October and will not be renewed.
`,
  },
  {
    name: 'フォークリフト安全手順.docx',
    by: 'kenji',
    day: 18,
    text: `フォークリフトと歩行者の通路は、床の色で分けます。
トラックの誘導中は、半径五メートル以内に立ち入らないでください。
ヒヤリハットは、その日のうちに共有ボードへ記録します。
`,
  },
  {
    name: 'Insurance terms 2026.pdf',
    by: 'nadia',
    day: 20,
    state: 'basic_search',
    text: `Damage during a transfer between bays is covered when the move was recorded on the board.
Waiting costs are paid from the third hour on.
`,
  },
  {
    name: 'Weighbridge interface.json',
    description: 'Fields that the scale sends, with an example',
    by: 'minh',
    day: 23,
    text: `{
  "plate": "15C-208.44",
  "gross_kg": 31840,
  "note": "The scale repeats a message until the board confirms it."
}
`,
  },
  {
    name: 'Radio phrases in three languages.txt',
    by: 'tom',
    day: 26.5,
    text: `Please go to bay seven.
七番ベイへお進みください。
Mời anh vào bãi số bảy.
Please wait for the green light.
青信号までお待ちください。
Vui lòng chờ đèn xanh.
`,
  },
  {
    name: 'Old board export, broken.csv',
    description: 'Last export before the disk failed',
    by: 'minh',
    day: 28,
    state: 'unreadable',
    text: '',
  },
  {
    name: 'Osaka yard from above.png',
    description: 'Bays 1 to 14, gate and scale',
    by: 'kenji',
    day: 31,
    state: 'not_indexed',
    text: '',
  },
  {
    name: 'Kế hoạch đào tạo ca đêm.docx',
    by: 'vy',
    day: 34,
    text: `Mỗi nhóm học ba buổi, mỗi buổi bốn mươi phút ngay tại phòng điều xe.
Buổi cuối diễn tập mất kết nối trong nửa giờ.
Nhân viên mới đi cùng người hướng dẫn trong hai ca đầu tiên.
`,
  },
  {
    name: 'Risk list.md',
    description: 'Reviewed every second Tuesday',
    by: 'tom',
    day: 37,
    text: `# Risks
If the yard network fails, dispatchers fall back to radio and the printed list.
Typhoon season may close Hai Phong for two days during training.
The scale's supplier answers slowly; a spare interface card is on order.
`,
  },
  {
    name: '用語集.md',
    description: '現場で使う言葉の対訳',
    by: 'yuki',
    day: 41,
    text: `# 用語集
「ベイ」は荷さばき場の一区画を指し、英語では bay、ベトナム語では bãi と書きます。
「横持ち」はヤード内での移動を指します。
`,
  },
  {
    name: 'Screen mounting quote.pdf',
    by: 'nadia',
    day: 46,
    text: `Eleven screens can be mounted in two nights without closing a gate.
The price includes glass that can be read in direct sun.
`,
  },
  {
    name: 'Bảng mã trạng thái container.yaml',
    by: 'vy',
    day: 52,
    text: `# Mã 10 nghĩa là container đã vào cổng và chờ cân.
# Mã 20 nghĩa là container đã có bãi đỗ.
# Mã 90 nghĩa là container đã rời bãi.
codes: [10, 20, 30, 90]
`,
  },
  {
    name: 'Kick-off notes.txt',
    by: 'aiko',
    day: 60,
    text: `One board for two yards, before the autumn season begins.
Success means that the average wait drops below fifteen minutes.
Both yards keep running on every single day of the change.
`,
  },
];
