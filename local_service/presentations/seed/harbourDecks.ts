import type { DeckSeed } from './DeckSeed.ts';
import { oneBoard } from './oneBoard.ts';
import { sampler } from './sampler.ts';

/** The latest first. Together they show every theme. */
export const harbourDecks: DeckSeed[] = [
  oneBoard,
  {
    id: 'night-handover',
    title: '夜勤の引き継ぎ',
    heading: '夜勤の引き継ぎ　新しい流れ',
    by: 'aiko',
    day: 0.02,
    sources: [2, 1, 1],
    theme: 'cloud_blue',
    state: 'generating',
    slides: [
      {
        layout: 'cover',
        type: '表紙',
        title: '夜勤の引き継ぎ　新しい流れ',
        subtitle: '電話をやめて、ボードひとつにまとめます',
      },
      {
        layout: 'split',
        type: '現状',
        title: '引き継ぎに四十分かかっています',
        subtitle: '同じ内容を三回伝えていることが主な原因です',
        bullets: [
          ['電話での確認', '四回に一回はつながりません'],
          ['紙の一覧', '六人中四人が今も使っています'],
          ['口頭の申し送り', '朝には半分が忘れられています'],
        ],
        visual_title: '目標',
        items: [
          ['十分以内', '引き継ぎにかかる時間'],
          ['一か所', '確認する場所'],
        ],
      },
      {
        layout: 'workflow_cards',
        type: '新しい流れ',
        title: '交代はこの四つの手順で終わります',
        items: [
          ['確認する', '未対応の知らせをボードで見る', 'notification'],
          ['引き受ける', '自分の名前を付ける', 'user_group'],
          ['質問する', '分からない点だけを聞く', 'translation'],
          ['交代する', '前の担当者は帰宅する', 'approval'],
        ],
      },
      {
        layout: 'closing',
        type: '次の一歩',
        title: '月曜日の夜から始めます',
        bullets: ['試験画面を受付の奥に設置する', '最初の週は紙の一覧も残す'],
      },
    ],
  },
  {
    id: 'night-training',
    title: 'Đào tạo ca đêm',
    heading: 'Kế hoạch đào tạo ca đêm tại Hải Phòng và Osaka, tháng Mười',
    by: 'minh',
    day: 2.3,
    sources: [3, 2, 1],
    theme: 'emerald_grid',
    share: ['night-training', 'cold first'],
    slides: [
      {
        layout: 'cover',
        type: 'Mở đầu',
        title: 'Kế hoạch đào tạo ca đêm',
        subtitle: 'Hải Phòng và Osaka, tháng Mười',
      },
      {
        layout: 'timeline',
        type: 'Lộ trình',
        title: 'Bốn tuần cho hai bãi',
        items: [
          ['Tuần 1', 'Nhóm một học tại bãi'],
          ['Tuần 2', 'Nhóm hai học tại bãi'],
          ['Tuần 3', 'Làm thử cùng bảng cũ'],
          ['Tuần 4', 'Chỉ dùng bảng mới'],
        ],
      },
      {
        layout: 'branch_cards',
        type: 'Kịch bản',
        title: 'Ba tình huống cần luyện tập',
        items: [
          ['Mất mạng', 'Dùng bộ đàm và danh sách in sẵn', 'risk'],
          ['Bão đến', 'Lùi buổi học hai ngày', 'notification'],
          ['Xe lạnh đến sớm', 'Cắm điện trước khi làm giấy tờ', 'security'],
        ],
      },
      {
        layout: 'closing',
        type: 'Kết luận',
        title: 'Bắt đầu từ thứ Hai',
        bullets: ['Chia ca thành hai nhóm', 'Luôn có người trực tại bãi'],
      },
    ],
  },
  {
    id: 'steering-group',
    title: 'Steering group, September',
    heading: 'Risks before the autumn season',
    by: 'tom',
    day: 6,
    sources: [6, 4, 1],
    theme: 'warm_paper',
    slides: [
      {
        layout: 'cover',
        type: 'Cover',
        title: 'Risks before the autumn season',
        subtitle: 'What could stop two harbours at once',
      },
      {
        layout: 'idea_cards',
        type: 'Risks',
        title: 'Four risks worth an hour',
        items: [
          'Yard network: fails once a month, for up to an hour',
          'Typhoons: three are likely before November',
          'Spare screens: ordered, not yet delivered',
          'Night shift: two people short until October',
        ],
      },
      {
        layout: 'comparison_table',
        type: 'Answers',
        title: 'What we do about them',
        items: [
          'Network: radio and the printed list',
          'Typhoon: training moves by two days',
          'Screens: borrow two from the training room',
          'Shift: Osaka sends a colleague',
        ],
      },
    ],
  },
  {
    id: 'customs-handover',
    title: 'Customs handover',
    heading: '',
    by: 'yuki',
    day: 7,
    sources: [1, 1, 1],
    theme: 'executive_navy',
    state: 'error',
    slides: [],
  },
  {
    id: 'kick-off',
    title: 'Kick-off',
    heading: 'Kick-off: why one dispatch desk',
    by: 'tom',
    day: 14,
    sources: [3, 1, 1],
    theme: 'cobalt_ink',
    slides: [
      // The first two slides were deleted by a program that didn't count anew.
      {
        index: 3,
        layout: 'split',
        type: 'Why',
        title: 'One desk for two yards',
        subtitle: 'The ships already plan that way',
        bullets: [
          ['One plan', 'For every ship and crane'],
          ['One language', 'The driver’s own'],
        ],
        items: [
          ['15 minutes', 'longest wait that we accept'],
          ['0', 'days on which a yard is closed'],
        ],
      },
      {
        index: 4,
        layout: 'closing',
        type: 'Next',
        title: 'Who joins the first workshop?',
        bullets: ['Two people from each night shift', 'Somebody from customs'],
      },
    ],
  },
  {
    id: 'cold-store',
    title: 'Cold store',
    heading: 'Cold containers come first',
    by: 'minh',
    day: 19,
    sources: [2, 2, 0],
    theme: 'cyber_teal',
    slides: [
      {
        layout: 'cover',
        type: 'Cover',
        title: 'Cold containers come first',
        subtitle: 'Plugged in before any paper is signed',
      },
      {
        layout: 'kpi_grid',
        type: 'Results',
        title: 'Not one spoilt load since August',
        items: [
          ['4 minutes', 'from the gate to the plug'],
          ['100%', 'of containers with a reading every two hours'],
          ['9', 'complaints fewer than last year'],
        ],
      },
    ],
  },
  {
    id: 'driver-app',
    title: 'Driver app',
    heading: 'An app that drivers can read at night',
    by: 'yuki',
    day: 26,
    sources: [1, 3, 0],
    theme: 'midnight_violet',
    slides: [
      {
        layout: 'cover',
        type: 'Cover',
        title: 'An app that drivers can read at night',
        subtitle: 'First drafts for the workshop',
      },
      {
        layout: 'screen_flow',
        type: 'Screens',
        title: 'Three screens, no menu',
        items: [
          ['Today', 'The slot, the gate, the bay', 'calendar'],
          ['The way', 'A map with one line on it', 'vehicle'],
          ['Help', 'Somebody who speaks your language', 'translation'],
        ],
      },
    ],
  },
  {
    id: 'safety-walk',
    title: 'Safety walk',
    heading: 'What we saw between the cranes',
    by: 'kenji',
    day: 33,
    sources: [4, 0, 0],
    theme: 'mint_white',
    slides: [
      {
        layout: 'cover',
        type: 'Cover',
        title: 'What we saw between the cranes',
        subtitle: 'A walk through Osaka at two in the morning',
      },
      {
        layout: 'branch_cards',
        type: 'Findings',
        title: 'Three places to mend first',
        items: [
          ['Gate four', 'The mirror shows the wrong lane', 'issue'],
          ['Bay twelve', 'Forklifts and people share a path', 'risk'],
          ['The stairs', 'No light on the last three steps', 'building'],
        ],
      },
    ],
  },
  {
    id: 'partner-evening',
    title: 'Partner evening',
    heading: 'Thank you for a summer without a closed gate',
    by: 'tom',
    day: 41,
    sources: [1, 1, 1],
    theme: 'pearl_rose',
    slides: [
      {
        layout: 'cover',
        type: 'Cover',
        title: 'Thank you for a summer without a closed gate',
        subtitle: 'An evening with our partners',
      },
      {
        layout: 'closing',
        type: 'Next',
        title: 'See you at the opening in October',
        bullets: ['Hai Phong, on the quay', 'Boots are provided'],
      },
    ],
  },
  sampler,
];
