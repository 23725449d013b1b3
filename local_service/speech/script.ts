/**
 * Holds the sentences spoken in the meetings, each entry being one sentence in three languages.
 * The Record type demands every language in every entry, so adding one to ScriptLanguage fails to
 * compile until all entries have it. The number of entries is even, so two strictly alternating
 * speakers keep the same sentences in each round.
 */
export type ScriptLanguage = 'en' | 'ja' | 'vi';

/** What is said in every meeting here, by two people in turn, over and over. */
export const script: readonly Record<ScriptLanguage, string>[] = [
  {
    en: 'Good morning, everyone. Can you all hear me?',
    ja: 'おはようございます。皆さん、聞こえますか。',
    vi: 'Chào buổi sáng. Mọi người nghe rõ không?',
  },
  {
    en: 'Yes, we can hear you well.',
    ja: 'はい、よく聞こえます。',
    vi: 'Vâng, chúng tôi nghe rõ.',
  },
  {
    en: "Let's start with the schedule for October.",
    ja: '十月の予定から始めましょう。',
    vi: 'Hãy bắt đầu với lịch của tháng Mười.',
  },
  {
    en: 'The new samples arrived yesterday.',
    ja: '新しいサンプルは昨日届きました。',
    vi: 'Các mẫu mới đã đến hôm qua.',
  },
  {
    en: 'Two of them still need a second check.',
    ja: 'そのうち二つは再確認が必要です。',
    vi: 'Hai mẫu trong số đó cần kiểm tra lại.',
  },
  {
    en: 'I can do that before Thursday.',
    ja: '木曜日までに私がやります。',
    vi: 'Tôi có thể làm việc đó trước thứ Năm.',
  },
  {
    en: 'Then we can send the offer on Friday.',
    ja: 'それなら金曜日に見積もりを送れます。',
    vi: 'Vậy thì thứ Sáu chúng ta có thể gửi báo giá.',
  },
  {
    en: 'Agreed. Who will write the summary?',
    ja: '賛成です。議事録は誰が書きますか。',
    vi: 'Đồng ý. Ai sẽ viết biên bản?',
  },
];
