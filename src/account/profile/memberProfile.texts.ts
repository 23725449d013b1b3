import type { Texts } from '../../foundation/ui_language/uiLanguage';

const en = {
  title: 'Member profile',
  subtitle: 'Public workspace information for this member.',
  information: 'Profile information',
  informationHint: 'This information is shared with teammates in the workspace.',
  name: 'Full name',
  email: 'Email address',
  company: 'Company',
  userId: 'User ID',
  access: 'Access mode',
  readOnly: 'View only',
  readOnlyHint: 'Only the profile owner can edit this information.',
  loading: 'Loading member profile',
  notFound: 'This member profile could not be found.',
};

const ja: typeof en = {
  title: 'メンバープロフィール',
  subtitle: 'このメンバーのワークスペース公開情報です。',
  information: 'プロフィール情報',
  informationHint: 'この情報はワークスペース内のチームメンバーに共有されます。',
  name: '氏名',
  email: 'メールアドレス',
  company: '会社',
  userId: 'ユーザーID',
  access: 'アクセスモード',
  readOnly: '閲覧のみ',
  readOnlyHint: 'この情報を編集できるのはプロフィール本人のみです。',
  loading: 'プロフィールを読み込んでいます',
  notFound: 'このメンバーのプロフィールが見つかりませんでした。',
};

const vi: typeof en = {
  title: 'Thông tin thành viên',
  subtitle: 'Thông tin công khai của thành viên trong workspace.',
  information: 'Thông tin cá nhân',
  informationHint: 'Đây là thông tin được chia sẻ với đồng đội trong workspace.',
  name: 'Họ và tên',
  email: 'Địa chỉ email',
  company: 'Công ty',
  userId: 'User ID',
  access: 'Chế độ truy cập',
  readOnly: 'Chỉ xem',
  readOnlyHint: 'Chỉ chủ sở hữu hồ sơ mới có thể chỉnh sửa thông tin này.',
  loading: 'Đang tải thông tin thành viên',
  notFound: 'Không tìm thấy thông tin của thành viên này.',
};

export const memberProfileTexts: Texts<typeof en> = { en, ja, vi };
