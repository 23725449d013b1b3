/** Who speaks, as the recogniser numbers them; what they say; and its translation, if it needs one. */
export type Line = readonly [speaker: number, text: string, translation: string | null];

/** How the rehearsal of the cutover weekend begins. */
export const rehearsalTalk: readonly Line[] = [
  [
    1,
    'Good morning, everyone. Thank you for coming in early.',
    '皆さん、おはようございます。早くから集まってくれてありがとうございます。',
  ],
  [
    1,
    'We have one job today: walk through the cutover weekend hour by hour, and find out what we forgot.',
    '今日やることは一つです。切り替えの週末を一時間ずつ追って、忘れていることを見つけます。',
  ],
  [2, 'Is Osaka on the line already?', '大阪はもうつながっていますか。'],
  [
    3,
    'はい、聞こえています。受付から石川さんも参加しています。',
    'Yes, we can hear you. Mr. Ishikawa is joining from the front desk.',
  ],
  [
    4,
    'おはようございます。夜勤明けなので、少し眠そうに見えたらすみません。',
    'Good morning. I am just off the night shift, so forgive me if I look sleepy.',
  ],
  [
    1,
    'Then you are the most important person in this call. How was the night?',
    'では、この会議で一番大事な方ですね。昨夜はどうでしたか。',
  ],
  [
    4,
    'トラックが三十八台。二時から四時の間に、待ち時間が四十分を超えました。',
    'Thirty-eight trucks. Between two and four the wait went over forty minutes.',
  ],
  [
    4,
    '受付と計量を一人でやっていたからです。いつもと同じ理由です。',
    'Because one person did both gate and scale. The same reason as always.',
  ],
  [2, 'That matches what the interviews told us.', 'インタビューの結果と一致していますね。'],
  [
    1,
    'Good. Keep that in mind when we get to Saturday night. Let us start with Friday.',
    'わかりました。土曜の夜の話になったら思い出しましょう。まず金曜日からです。',
  ],
  [
    1,
    'At 18:00 local time both yards stop taking new bookings. Who presses the button?',
    '現地時間の十八時に、両ヤードとも新規予約を止めます。誰がボタンを押しますか。',
  ],
  [
    2,
    'I do it for Hai Phong. It takes ten seconds, I tried it yesterday on the test screen.',
    'ハイフォンは私がやります。昨日テスト画面で試したら、十秒で終わりました。',
  ],
  [
    3,
    '大阪は私が担当します。ただ、十八時ちょうどは交代の時間です。',
    'I will do it for Osaka. But six o’clock sharp is when the shifts change.',
  ],
  [3, '十七時四十五分にしてもいいですか。', 'May I do it at a quarter to six?'],
  [
    1,
    'Does anything depend on both yards stopping at the same minute?',
    '両方のヤードが同じ時刻に止まらないと困ることはありますか。',
  ],
  [
    2,
    'No. The boards only meet on Saturday morning.',
    'ありません。二つのボードがつながるのは土曜の朝です。',
  ],
  [
    1,
    'Then a quarter to six for Osaka. Minh, please change the checklist.',
    'では大阪は十七時四十五分です。ミンさん、チェックリストを直してください。',
  ],
  [2, 'Done.', null],
  [
    5,
    'Cho tôi hỏi một chút: xe đang ở trong bãi lúc đó thì sao?',
    'May I ask something: what about the trucks that are inside the yard at that moment?',
  ],
  [
    2,
    'They stay on the old board until they leave. We expect about fifteen.',
    '出るまでは古いボードに残ります。十五台くらいの見込みです。',
  ],
  [
    5,
    'Vậy tổ trưởng phải nhìn hai bảng cùng lúc trong vài giờ.',
    'So the shift leader has to watch two boards at once for a few hours.',
  ],
  [
    2,
    'Yes, until about 21:00. That is why we hang them side by side.',
    'はい、二十一時ごろまでです。だから並べて掛けておきます。',
  ],
  [
    5,
    'Được. Nhưng bảng mới nên có màu khác, nếu không sẽ nhầm.',
    'All right. But the new board should have another colour, or people will mix them up.',
  ],
  [
    1,
    'That is a very good point. Can we give the old one a grey frame?',
    'とても良い指摘です。古い方に灰色の枠を付けられますか。',
  ],
  [
    2,
    'Easy. I will put a line of text on it as well: read only.',
    '簡単です。「閲覧のみ」という一行も入れておきます。',
  ],
  [3, '三か国語でお願いします。', 'In three languages, please.'],
  [2, 'Of course.', null],
  [
    1,
    'Next: Friday, 22:00. We copy everything that is still open. How long does that take?',
    '次は金曜の二十二時です。まだ終わっていないものを全部移します。どのくらいかかりますか。',
  ],
  [
    2,
    'Twenty minutes in the last test. Fifty when the line to Osaka was slow.',
    '前回のテストでは二十分でした。大阪との回線が遅いときは五十分です。',
  ],
  [1, 'And if it fails halfway?', '途中で失敗したら？'],
  [
    2,
    'Then we throw the copy away and begin again. The old board does not notice any of it.',
    'コピーを捨てて最初からやり直します。古いボードには影響しません。',
  ],
  [1, 'How many times can we begin again before it gets too late?', '何回までならやり直せますか。'],
  [
    2,
    'Three times. After that we would be into Saturday’s first convoy.',
    '三回です。それ以上だと、土曜の最初の車列に重なります。',
  ],
  [
    1,
    'So the point of no return is 2:00. Somebody has to make that decision, at night, alone.',
    'つまり引き返せる期限は午前二時です。誰かが夜中に一人で決めなければなりません。',
  ],
  [
    3,
    '一人では無理です。電話できる人を決めておきましょう。',
    'Nobody can do that alone. Let us agree on someone to call.',
  ],
  [
    1,
    'Call me. I will keep the phone beside my bed, and I promise to answer.',
    '私に電話してください。枕元に置いておきます。必ず出ます。',
  ],
  [4, '二時に起こされても怒らないでくださいね。', 'Please don’t be angry if I wake you at two.'],
  [
    1,
    'I will be grateful. Now Saturday, 6:00, the first convoy. Who signs it off?',
    '感謝しますよ。では土曜の六時、最初の車列です。誰が承認しますか。',
  ],
  [
    2,
    'That question has stood in the checklist for two weeks.',
    'その質問は二週間前からチェックリストに残っています。',
  ],
  [
    5,
    'Ở Hải Phòng, tổ trưởng ca ngày ký. Chị Hà đã đồng ý.',
    'In Hai Phong the leader of the day shift signs. Ms. Hà has agreed.',
  ],
  [3, '大阪では石川さんにお願いしたいです。', 'In Osaka I would like to ask Mr. Ishikawa.'],
  [
    4,
    '構いませんが、その前に八時間寝かせてください。',
    'Gladly, but let me sleep for eight hours before that.',
  ],
  [
    1,
    'Then you don’t work on Friday night. Aiko, can somebody take his shift?',
    'では金曜の夜勤は外しましょう。愛子さん、代われる人はいますか。',
  ],
  [
    3,
    '森田さんに聞いてみます。明日までに返事をします。',
    'I will ask Ms. Morita. You will have an answer by tomorrow.',
  ],
  [
    1,
    'Thank you. That was the easy part. Now we go through the yards, bay by bay.',
    'ありがとうございます。ここまでは簡単でした。次はベイごとにヤードを確認します。',
  ],
  [
    1,
    'Minh has the list on the screen. We say what is there, what is missing, and who takes care of it.',
    'ミンさんが一覧を画面に出しています。あるもの、足りないもの、担当者を順に言いましょう。',
  ],
  [
    5,
    'Tôi đang đứng ngoài bãi với máy tính bảng, nên có thể kiểm tra ngay.',
    'I am standing in the yard with the tablet, so I can check right away.',
  ],
  [
    2,
    'Perfect. If we lose you, we go on with Osaka and come back.',
    '完璧です。途中で切れたら、大阪を先に進めてから戻ります。',
  ],
  [
    4,
    'こちらも外に出ます。風の音が入るかもしれません。',
    'I am going outside too. You may hear the wind.',
  ],
  [1, 'All right. Let us begin.', 'わかりました。始めましょう。'],
];
