import type { Texts } from '../../foundation/ui_language/uiLanguage';
import {
  BookOpen,
  ChartNoAxesColumn,
  Columns2,
  Flag,
  GitBranch,
  type Icon,
  LayoutDashboard,
  Layers,
  Lightbulb,
  MonitorSmartphone,
  Presentation,
  Workflow,
} from '../../foundation/widgets/icons';
import type { SlideLayout } from '../slides/layouts';

type LayoutTemplate = { icon: Icon; label: Texts<string> };

/** The layouts, in the order in which they are offered for a new slide. */
export const slideLayoutTemplates: Record<SlideLayout, LayoutTemplate> = {
  cover: {
    icon: Presentation,
    label: { en: 'Cover', ja: '表紙', vi: 'Mở đầu' },
  },
  split: {
    icon: BookOpen,
    label: { en: 'Content', ja: 'コンテンツ', vi: 'Nội dung' },
  },
  workflow_cards: {
    icon: Workflow,
    label: { en: 'Process', ja: 'プロセス', vi: 'Quy trình' },
  },
  screen_flow: {
    icon: MonitorSmartphone,
    label: { en: 'Interface', ja: '画面構成', vi: 'Giao diện' },
  },
  branch_cards: {
    icon: GitBranch,
    label: { en: 'Scenarios', ja: 'シナリオ', vi: 'Kịch bản' },
  },
  monitor_mock: {
    icon: LayoutDashboard,
    label: { en: 'Operations', ja: '運用', vi: 'Vận hành' },
  },
  architecture_layers: {
    icon: Layers,
    label: { en: 'Architecture', ja: 'アーキテクチャ', vi: 'Kiến trúc' },
  },
  idea_cards: {
    icon: Lightbulb,
    label: { en: 'Ideas', ja: 'アイデア', vi: 'Ý tưởng' },
  },
  kpi_grid: {
    icon: ChartNoAxesColumn,
    label: { en: 'Impact', ja: '期待効果', vi: 'Hiệu quả' },
  },
  comparison_table: {
    icon: Columns2,
    label: { en: 'Comparison', ja: '比較', vi: 'So sánh' },
  },
  timeline: {
    icon: Workflow,
    label: { en: 'Timeline', ja: 'ロードマップ', vi: 'Lộ trình' },
  },
  closing: {
    icon: Flag,
    label: { en: 'Closing', ja: 'まとめ', vi: 'Kết luận' },
  },
};

export const offeredLayouts = Object.keys(slideLayoutTemplates) as SlideLayout[];
