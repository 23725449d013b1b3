/*
 * Holds the Vietnamese wording for activity notifications, with the same shape as the other
 * languages. A body is a template: describeNotification fills its placeholders from the record, or
 * from words when a name is missing, and returns the title untouched, so a placeholder in a title
 * would reach the reader with its braces. Whether a key is known is decided by the English table
 * alone; a key that is there but not here would leave nothing to take title and body from. The
 * ActivityTexts annotation lets the type check compare this object with the shared shape.
 */
import type { ActivityTexts } from './activityTexts.en';

/**
 * Spaces matter here, because the pieces are joined as they are. The role suffix starts with a
 * space, as its placeholder follows the project directly: admin in project A ends in "dự án A với
 * vai trò Admin.", and without a role no stray space remains before the full stop. The separator
 * is a space, so a role change and a tag change read as two sentences. The words task, newTask and
 * issue complete the noun before them: "công việc này", "công việc mới" for a new assignment, and
 * "Issue #7 này" for an issue without a title.
 */
export const vi: ActivityTexts = {
  words: {
    project: 'dự án này',
    item: 'mục',
    document: 'tài liệu',
    recording: 'cuộc họp',
    summary: 'tóm tắt',
    design: 'thiết kế',
    schedule: 'tiến độ',
    contribution: 'đóng góp',
    empty: 'trống',
    unknown: 'không xác định',
    newTask: 'mới',
    task: 'này',
    issue: 'này',
  },
  roleSuffix: ' với vai trò {role}',
  memberChange: {
    generic: 'Thông tin thành viên trong dự án {project} đã thay đổi.',
    role: '{member} được cài đặt vai trò từ {old_role} thành {new_role}.',
    tags: 'Skill tag của {member} đổi từ {old_tags} thành {new_tags}.',
    separator: ' ',
  },
  activities: {
    project_created: ['Dự án mới', 'Dự án {project} đã được tạo.'],
    project_deleted: ['Dự án đã bị xóa', 'Dự án {project} đã bị xóa khỏi hệ thống.'],
    project_member_added_self: [
      'Bạn đã được thêm vào dự án',
      'Bạn đã được thêm vào dự án {project}.',
    ],
    project_member_added_team: [
      'Dự án có thành viên mới',
      '{members} đã được thêm vào dự án {project}.',
    ],
    project_member_added: [
      'Thành viên mới được thêm',
      '{members} đã được thêm vào dự án {project}{role_suffix}.',
    ],
    project_member_removed: ['Thành viên bị xóa', '{members} đã bị xóa khỏi dự án {project}.'],
    project_member_updated: ['Thông tin thành viên đã thay đổi', '{member_change}'],
    project_settings_updated: [
      'Cài đặt dự án đã thay đổi',
      'Cài đặt dự án {project} đã được cập nhật.',
    ],
    project_notification_settings_updated: [
      'Cấu hình thông báo đã thay đổi',
      'Cấu hình thông báo của dự án {project} đã được cập nhật.',
    ],
    project_document_uploaded: [
      'Tài liệu mới',
      'Tài liệu {document} đã được upload vào dự án {project}.',
    ],
    project_document_description_updated: [
      'Mô tả tài liệu đã thay đổi',
      'Mô tả tài liệu {document} đổi từ "{old_description}" thành "{new_description}".',
    ],
    project_document_deleted: [
      'Tài liệu đã bị xóa',
      'Tài liệu {document} đã bị xóa khỏi dự án {project}.',
    ],
    project_meeting_started: [
      'Cuộc họp đã bắt đầu',
      'Cuộc họp {meeting} trong dự án {project} đã bắt đầu.',
    ],
    recording_deleted: [
      'Cuộc họp đã bị xóa',
      'Cuộc họp {meeting} trong dự án {project} đã bị xóa.',
    ],
    recording_restored: [
      'Cuộc họp đã được khôi phục',
      'Cuộc họp {meeting} trong dự án {project} đã được khôi phục.',
    ],
    project_summary_created: [
      'Tóm tắt mới',
      'Tóm tắt {summary} đã được tạo trong dự án {project}.',
    ],
    project_design_created: [
      'Thiết kế mới',
      'Thiết kế {design} đã được tạo trong Studio của dự án {project}.',
    ],
    project_schedule_created: [
      'Tiến độ mới',
      'Tiến độ {schedule} đã được tạo trong dự án {project}.',
    ],
    project_issue_assigned: [
      'Bạn được giao issue',
      'Issue #{issue_number} {issue_title} trong dự án {project}.',
    ],
    project_issue_mention: [
      'Bạn được nhắc tên trong issue',
      'Issue #{issue_number} {issue_title} trong dự án {project}.',
    ],
    project_issue_commented: [
      'Phản hồi mới trong issue',
      'Issue #{issue_number} {issue_title} trong dự án {project}.',
    ],
    project_schedule_assigned: [
      'Công việc mới được giao',
      'Bạn được giao hoặc quản lý công việc {task} trong dự án {project}.',
    ],
    project_schedule_handoff: [
      'Công việc được bàn giao',
      'Trạng thái hoặc người xử lý công việc {task} đã thay đổi trong dự án {project}.',
    ],
    project_schedule_mention: [
      'Bạn được nhắc tên trong công việc',
      'Bạn được nhắc tên trong bình luận của công việc {task} thuộc dự án {project}.',
    ],
    project_contribution_created: [
      'Đóng góp mới',
      'Đóng góp {contribution} đã được tạo trong dự án {project}.',
    ],
    project_contribution_commented: [
      'Bình luận mới',
      'Đóng góp {contribution} có bình luận mới{comment_suffix}.',
    ],
    project_contribution_approved: [
      'Đóng góp được duyệt',
      'Đóng góp {contribution} đã được duyệt.',
    ],
    project_contribution_rejected: [
      'Đóng góp bị từ chối',
      'Đóng góp {contribution} đã bị từ chối.',
    ],
    project_contribution_closed: ['Đóng góp đã đóng', 'Đóng góp {contribution} đã được đóng.'],
    project_contribution_open: ['Đóng góp được mở lại', 'Đóng góp {contribution} đã được mở lại.'],
  },
};
