/*
 * Produces a scripted conversation of a requested length from eight short exchanges about bays and
 * gates. `yardWalk` counts stops upwards, picks an exchange by the stop's number, and fills it
 * with a bay, a gate, a number of minutes and a weekday worked out from that same number. Nothing
 * is random and no state is kept between calls, so equal arguments give equal lines. A spoken line
 * and its translation are filled from one `Stop`, which keeps their figures in agreement.
 * `colleaguesLines` is built once, when the module is loaded.
 */
import type { Line } from './rehearsalTalk.ts';

/**
 * The values that vary from one stop to the next. An exchange takes only those it mentions, so two
 * visits to the same exchange differ in these and in nothing else.
 */
type Stop = {
  /**
   * Runs from 1 to 14, then starts again at 1.
   */
  bay: number;
  /**
   * Runs from 1 to 3, independently of the bay, so the same bay turns up with different gates.
   */
  gate: number;
  /**
   * Lies between 6 and 28. One exchange speaks of it as seconds, and another adds 5 to get the
   * figure of the old list.
   */
  minutes: number;
  /**
   * One weekday in three languages, because a sentence and its translation have to name the same
   * day.
   */
  day: { en: string; ja: string; vi: string };
};

/**
 * Four days against eight exchanges means that an exchange meets the same day on each round: the
 * one about the socket is second in the list and gets Tuesday, the one about the radio is fifth
 * and gets Monday.
 */
const days = [
  { en: 'Monday', ja: '月曜日', vi: 'thứ Hai' },
  { en: 'Tuesday', ja: '火曜日', vi: 'thứ Ba' },
  { en: 'Wednesday', ja: '水曜日', vi: 'thứ Tư' },
  { en: 'Thursday', ja: '木曜日', vi: 'thứ Năm' },
];

/** What can be said about a bay, from the question to what is done about it. */
const findings: readonly ((stop: Stop) => readonly Line[])[] = [
  ({ bay, gate, minutes }) => [
    [1, `Bay ${bay}. What does the board show?`, `${bay}番ベイです。ボードには何が出ていますか。`],
    [
      4,
      `トラックが一台、待ち時間は${minutes}分です。実際と合っています。`,
      `One truck, waiting for ${minutes} minutes. That matches what I see.`,
    ],
    [
      2,
      `And gate ${gate}? The plate should have changed by now.`,
      `${gate}番ゲートは？もうナンバーが変わっているはずです。`,
    ],
    [4, '変わりました。三秒くらいかかりました。', 'It has changed. It took about three seconds.'],
    [1, 'Three seconds is fine. Next one.', '三秒なら問題ありません。次です。'],
  ],
  ({ bay, day }) => [
    [1, `How about bay ${bay}?`, `${bay}番ベイはどうですか。`],
    [
      5,
      `Bãi số ${bay} chưa có ổ cắm cho container lạnh.`,
      `Bay ${bay} has no socket for cold containers yet.`,
    ],
    [
      2,
      `The electrician comes on ${day.en}. I have it in writing.`,
      `電気工事は${day.ja}です。書面で確認しています。`,
    ],
    [
      5,
      `Nếu ${day.vi} không xong thì chúng ta dùng bãi bên cạnh.`,
      `If it isn’t finished on ${day.en}, we use the bay next to it.`,
    ],
    [
      1,
      'Agreed. Please write that down as plan B.',
      '賛成です。代替案として書いておいてください。',
    ],
    [2, 'Noted.', null],
  ],
  ({ bay, gate }) => [
    [
      3,
      `${bay}番ベイの画面は、昼の日差しで見えにくいです。`,
      `The screen at bay ${bay} is hard to read in the midday sun.`,
    ],
    [2, 'Did they mount the glass against reflections?', '反射防止のガラスは付いていますか。'],
    [
      3,
      `${gate}番ゲートの方だけです。こちらはまだ普通のガラスです。`,
      `Only at gate ${gate}. This one still has ordinary glass.`,
    ],
    [
      1,
      'Then we order one more. Nobody should have to shade a screen with his hand.',
      'ではもう一枚注文します。手で影を作らないと読めないのは困ります。',
    ],
  ],
  ({ bay, minutes }) => [
    [
      1,
      `Bay ${bay}: let us pretend that the network is gone. Minh, pull the plug.`,
      `${bay}番ベイでは、回線が切れたことにしましょう。ミンさん、抜いてください。`,
    ],
    [
      2,
      'It is out. The board says: last state from a few seconds ago.',
      '抜きました。ボードには数秒前の状態と表示されています。',
    ],
    [
      5,
      'Tôi vẫn chuyển được xe sang bãi khác. Bảng ghi là đang chờ gửi.',
      'I can still move a truck to another bay. The board says that it waits to be sent.',
    ],
    [
      1,
      `Leave it like that. In ${minutes} seconds we plug it in again.`,
      `そのままにしましょう。${minutes}秒後にまたつなぎます。`,
    ],
    [5, 'Vâng.', null],
  ],
  ({ bay, gate, day }) => [
    [
      4,
      `${gate}番ゲートの無線ですが、${bay}番ベイまで届きません。`,
      `About the radio of gate ${gate}: it doesn’t reach bay ${bay}.`,
    ],
    [1, 'Since when?', 'いつからですか。'],
    [
      4,
      `${day.ja}にコンテナを三段に積んでからです。`,
      `Since ${day.en}, when they stacked the containers three high.`,
    ],
    [
      2,
      'We can lend you the spare repeater from Hai Phong until ours arrives.',
      '届くまでの間、ハイフォンの予備の中継器を貸せます。',
    ],
    [3, '助かります。手配は私がします。', 'That helps. I will arrange it.'],
  ],
  ({ bay, minutes }) => [
    [
      2,
      `For bay ${bay} the old list says ${minutes + 5} minutes, and the new one ${minutes}. Which is right?`,
      `${bay}番ベイは古い一覧では${minutes + 5}分、新しい方では${minutes}分です。どちらが正しいですか。`,
    ],
    [
      5,
      `Bảng mới đúng. Tôi vừa hỏi tài xế, anh ấy đến cách đây ${minutes} phút.`,
      `The new one. I have just asked the driver, he arrived ${minutes} minutes ago.`,
    ],
    [
      1,
      'So the old board counts from the booking, and the new one from the gate.',
      'つまり古いボードは予約から、新しい方はゲートから数えているのですね。',
    ],
    [
      2,
      'Exactly. We should tell the shift leaders, or they will think that we got faster overnight.',
      'その通りです。班長に伝えないと、一晩で速くなったと思われます。',
    ],
    [
      1,
      'We did get faster. Just not by that much.',
      '実際に速くなりましたよ。そこまでではないだけで。',
    ],
  ],
  ({ bay, gate }) => [
    [
      1,
      `Who guides the trucks from gate ${gate} to bay ${bay} in the dark?`,
      `暗い時間に${gate}番ゲートから${bay}番ベイまで誘導するのは誰ですか。`,
    ],
    [
      4,
      '夜は二人だけなので、運転手が地図を見て自分で行きます。',
      'There are only two of us at night, so drivers find their own way with the map.',
    ],
    [
      5,
      'Ở đây chúng tôi đã sơn số bãi lên mặt đường. Rất rẻ và dễ thấy.',
      'Here we have painted the bay numbers on the road. It is cheap and easy to see.',
    ],
    [
      3,
      '大阪でもやりましょう。連休前に塗れます。',
      'Let us do that in Osaka too. It can be painted before the holidays.',
    ],
    [1, 'Good. Send us a picture when it is dry.', 'いいですね。乾いたら写真を送ってください。'],
  ],
  ({ bay, day }) => [
    [5, `Bãi số ${bay}: cân không gửi số liệu.`, `Bay ${bay}: the scale doesn’t send its figures.`],
    [
      2,
      'It repeats the message until the board confirms. Wait a moment.',
      'ボードが確認するまで再送します。少し待ってください。',
    ],
    [5, 'Bây giờ có rồi. Ba mươi mốt tấn tám.', 'Now it is there. Thirty-one point eight tons.'],
    [
      2,
      'Then the new card works. The supplier said it would not before next week.',
      'では新しいカードは動いています。業者は来週までかかると言っていましたが。',
    ],
    [
      1,
      `Let us check it again on ${day.en}, with a full convoy.`,
      `${day.ja}に、車列がそろった状態でもう一度確認しましょう。`,
    ],
  ],
];

/** A walk from bay to bay, for as long as one likes to listen. */
export function yardWalk(lineCount: number, firstStop = 0): Line[] {
  // Grows by whole exchanges, so it may become longer than `lineCount` before the end.
  const lines: Line[] = [];
  // The length is checked only between exchanges. With `lineCount` 12 the first two give 5 + 6 =
  // 11 lines, so a third adds 4 and makes 15. A count of zero or less never enters the loop and
  // gives an empty list.
  for (let stop = firstStop; lines.length < lineCount; stop++) {
    // `firstStop` has to be a whole number from 0 up: the remainder of a negative number is
    // negative in JavaScript and would find no exchange.
    const finding = findings[stop % findings.length]!; // the remainder is always within the list
    // Stop 5, for example, is bay 6, gate 3 and Tuesday, with 6 + (35 % 23) = 18 minutes, so the
    // sixth exchange sets 23 minutes against 18. As 7 and 23 share no factor, the minutes take 23
    // different values before they repeat.
    lines.push(
      ...finding({
        bay: (stop % 14) + 1,
        gate: (stop % 3) + 1,
        minutes: 6 + ((stop * 7) % 23),
        day: days[stop % days.length]!,
      }),
    );
  }
  // Drops what the last exchange added beyond the count, which can end the talk in the middle of
  // an exchange. For 500 lines from stop 0 nothing is dropped: a round of eight has 40 lines,
  // twelve rounds give 480, and the next four exchanges add exactly 20.
  return lines.slice(0, lineCount);
}

/** What colleagues talk about in a meeting that runs without the user. */
export const colleaguesLines: readonly Line[] = yardWalk(500);
