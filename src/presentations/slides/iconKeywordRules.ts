import type { SlideIconKey } from './slideIcons';

/**
 * What an item is about, guessed from its words: the first rule wins that has a word anywhere in
 * the text, also inside a longer one. Words without accents match only texts without accents.
 */
export const iconKeywordRules: readonly (readonly [SlideIconKey, RegExp])[] = [
  ['license_plate', /license|plate|number plate|bien so|biển số|ナンバー|車番/],
  ['vehicle_scan', /scan|camera|recogn|nhan dien|nhận diện|認識|撮影/],
  ['vehicle', /vehicle|car|xe|車/],
  ['keyboard_input', /input|keyboard|nhap|nhập|入力|キー/],
  ['reservation_check', /reservation|appointment|lich hen|lịch hẹn|dat lich|đặt lịch|予約/],
  ['goal_target', /purpose|goal|target|muc dich|mục đích|目的/],
  ['seat_select', /seat|cho ngoi|chỗ ngồi|vi tri|vị trí|座席|席|案内/],
  ['waiting_notice', /wait|waiting|cho|chờ|待|待ち/],
  ['purpose_select', /select|chon|chọn|選択/],
  ['notification', /notify|notification|radio|thong bao|thông báo|通知/],
  ['user_group', /customer|people|user|khach|khách|nguoi|người|参加|顧客/],
  ['staff_monitor', /staff|monitor|pc|nhan vien|nhân viên|スタッフ|職員/],
  ['dashboard', /dashboard|report|bao cao|báo cáo|分析|レポート/],
  ['document', /document|file|tai lieu|tài liệu|資料/],
  ['meeting', /meeting|cuoc hop|cuộc họp|会議/],
  ['summary', /summary|tom tat|tóm tắt|要約/],
  ['workflow', /workflow|flow|process|luong|luồng|quy trinh|quy trình|フロー|流れ/],
  ['roadmap', /roadmap|timeline|phase|lo trinh|lộ trình|giai doan|giai đoạn|ロードマップ/],
  ['system_link', /link|integration|tich hop|tích hợp|lien ket|liên kết|連携/],
  ['data_sync', /sync|data|dong bo|đồng bộ|du lieu|dữ liệu|同期/],
  ['database', /database|db|storage|luu tru|lưu trữ|データベース/],
  ['security', /security|lock|bao mat|bảo mật|認証|セキュリティ/],
  ['analytics', /analytics|metric|kpi|chart|hieu qua|hiệu quả|分析|効果/],
  ['payment', /payment|pay|thanh toan|thanh toán|精算|決済/],
  ['translation', /translate|translation|language|dich|dịch|ngon ngu|ngôn ngữ|翻訳|多言語/],
  ['mobile_checkin', /mobile|smartphone|check.?in|事前チェックイン/],
  ['qr_scan', /qr|code|mã|コード/],
  ['approval', /approve|confirm|duyet|duyệt|xac nhan|xác nhận|確認|承認/],
  ['risk', /risk|alert|warning|rui ro|rủi ro|課題|リスク/],
  ['issue', /issue|problem|gap|van de|vấn đề|nghen|nghẽn|問題/],
  ['idea', /idea|innovation|y tuong|ý tưởng|アイデア/],
  ['automation', /auto|automation|ai|tu dong|tự động|自動/],
  ['settings', /setting|config|cau hinh|cấu hình|設定/],
  ['launch', /launch|rollout|deploy|trien khai|triển khai|展開/],
  ['stakeholder', /stakeholder|business|revenue|doanh thu|売上/],
  ['building', /building|office|dai ly|đại lý|店舗|拠点/],
];
