/*
 * Holds the Japanese wording for activity notifications as plain data. describeNotification picks
 * this object when the language is ja, looks up the activity key and gets a pair: the title, which
 * is shown as it stands, and the body, whose placeholders in braces are filled by name. Where the
 * record lacks a name, an entry of words takes its place inside the sentence. The role suffix and
 * the member change sentences are small templates of their own, filled first and then set into a
 * body.
 */
import type { ActivityTexts } from './activityTexts.en';

/**
 * The empty separator lets two change sentences follow each other directly, since each ends in its
 * own 。. The role suffix brings its brackets along and stands before the closing 。, so Lan with
 * role admin in project A gives 「Lan がプロジェクト A に追加されました（役割: Admin）。」, and without a role the
 * sentence just closes. The empty issue word means that a missing issue title leaves only the
 * number: issue 7 in project A gives 「プロジェクト A の課題 #7 。」. Placeholder names must match the values
 * that readValues returns.
 */
export const ja: ActivityTexts = {
  words: {
    project: 'このプロジェクト',
    item: '項目',
    document: '資料',
    recording: '会議',
    summary: 'サマリー',
    design: 'デザイン',
    schedule: '進捗',
    contribution: '提案',
    empty: '未設定',
    unknown: '不明',
    newTask: '新しいタスク',
    task: 'このタスク',
    issue: '',
  },
  roleSuffix: '（役割: {role}）',
  memberChange: {
    generic: 'プロジェクト {project} のメンバー情報が変更されました。',
    role: '{member} の役割が {old_role} から {new_role} に変更されました。',
    tags: '{member} のスキルタグが {old_tags} から {new_tags} に変更されました。',
    separator: '',
  },
  activities: {
    project_created: ['新しいプロジェクト', 'プロジェクト {project} が作成されました。'],
    project_deleted: ['プロジェクト削除', 'プロジェクト {project} が削除されました。'],
    project_member_added_self: [
      'プロジェクトに追加されました',
      'プロジェクト {project} に追加されました。',
    ],
    project_member_added_team: [
      '新しいメンバー',
      '{members} がプロジェクト {project} に追加されました。',
    ],
    project_member_added: [
      'メンバー追加',
      '{members} がプロジェクト {project} に追加されました{role_suffix}。',
    ],
    project_member_removed: [
      'メンバー削除',
      '{members} がプロジェクト {project} から削除されました。',
    ],
    project_member_updated: ['メンバー情報変更', '{member_change}'],
    project_settings_updated: [
      'プロジェクト設定変更',
      'プロジェクト {project} の設定が更新されました。',
    ],
    project_notification_settings_updated: [
      '通知設定変更',
      'プロジェクト {project} の通知設定が更新されました。',
    ],
    project_document_uploaded: [
      '新しい資料',
      '資料 {document} がプロジェクト {project} にアップロードされました。',
    ],
    project_document_description_updated: [
      '資料説明変更',
      '資料 {document} の説明が「{old_description}」から「{new_description}」に変更されました。',
    ],
    project_document_deleted: [
      '資料削除',
      '資料 {document} がプロジェクト {project} から削除されました。',
    ],
    project_meeting_started: [
      '会議開始',
      '会議 {meeting} がプロジェクト {project} で開始されました。',
    ],
    recording_deleted: ['会議削除', '会議 {meeting} がプロジェクト {project} から削除されました。'],
    recording_restored: ['会議復元', '会議 {meeting} がプロジェクト {project} で復元されました。'],
    project_summary_created: [
      '新しいサマリー',
      'サマリー {summary} がプロジェクト {project} で作成されました。',
    ],
    project_design_created: [
      '新しいデザイン',
      'デザイン {design} がプロジェクト {project} の Studio で作成されました。',
    ],
    project_schedule_created: [
      '新しい進捗',
      '進捗 {schedule} がプロジェクト {project} で作成されました。',
    ],
    project_issue_assigned: [
      '課題の割り当て',
      'プロジェクト {project} の課題 #{issue_number} {issue_title}。',
    ],
    project_issue_mention: [
      '課題でメンションされました',
      'プロジェクト {project} の課題 #{issue_number} {issue_title}。',
    ],
    project_issue_commented: [
      '課題への新しい返信',
      'プロジェクト {project} の課題 #{issue_number} {issue_title}。',
    ],
    project_schedule_assigned: [
      '新しいタスクの割り当て',
      'プロジェクト {project} のタスク {task} の担当者または管理者に割り当てられました。',
    ],
    project_schedule_handoff: [
      'タスクの引き継ぎ',
      'プロジェクト {project} のタスク {task} のステータスまたは現在の担当者が変更されました。',
    ],
    project_schedule_mention: [
      'タスクでメンションされました',
      'プロジェクト {project} のタスク {task} のコメントでメンションされました。',
    ],
    project_contribution_created: [
      '新しい提案',
      '提案 {contribution} がプロジェクト {project} で作成されました。',
    ],
    project_contribution_commented: [
      '新しいコメント',
      '提案 {contribution} に新しいコメントがあります{comment_suffix}。',
    ],
    project_contribution_approved: ['提案承認', '提案 {contribution} が承認されました。'],
    project_contribution_rejected: ['提案却下', '提案 {contribution} が却下されました。'],
    project_contribution_closed: ['提案クローズ', '提案 {contribution} がクローズされました。'],
    project_contribution_open: ['提案再オープン', '提案 {contribution} が再オープンされました。'],
  },
};
