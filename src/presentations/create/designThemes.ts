/*
 * Finds design themes by a search text, groups them by category and names the categories in the
 * user's language. `designThemeGroups` returns the raw category of each group, which
 * `designThemeCategoryLabel` turns into words for display. Both go through `categoryOf`, so themes
 * without a category end up under 'general' in both. Search and group order work on the raw
 * category, not on its translated label.
 */
import type { Texts, UiLanguage } from '../../foundation/ui_language/uiLanguage';
import type { DesignTheme } from '../../foundation/records/presentation';
import { foldSearchText } from '../../foundation/text/foldSearchText';

/**
 * All three are plain strings, so the type checker doesn't notice when two languages are swapped.
 */
const words = (en: string, ja: string, vi: string): Texts<string> => ({ en, ja, vi });

/**
 * The keys have to be lower case, since the lookup lowers the category first. In a Map, a category
 * such as 'constructor' finds nothing, where a plain object would give an inherited member.
 */
const categoryLabels = new Map(
  Object.entries({
    ai_creative: words('AI creative', 'AIクリエイティブ', 'AI sáng tạo'),
    ai_llm: words('AI / LLM', 'AI / LLM', 'AI / LLM'),
    automotive: words('Automotive', '自動車', 'Ô tô'),
    backend_devops: words('Backend / DevOps', 'バックエンド / DevOps', 'Backend / DevOps'),
    consumer_app: words('Consumer app', '一般向けアプリ', 'Ứng dụng người dùng'),
    design_tool: words('Design tool', 'デザインツール', 'Công cụ thiết kế'),
    developer_tool: words('Developer tool', '開発者ツール', 'Công cụ lập trình'),
    ecommerce_retail: words('E-commerce / Retail', 'EC / 小売', 'Thương mại / Bán lẻ'),
    enterprise: words('Enterprise', 'エンタープライズ', 'Doanh nghiệp'),
    fintech: words('Fintech', 'フィンテック', 'Tài chính'),
    marketplace: words('Marketplace', 'マーケットプレイス', 'Sàn giao dịch'),
    media_entertainment: words(
      'Media / Entertainment',
      'メディア / エンタメ',
      'Truyền thông / Giải trí',
    ),
    product_analytics: words('Product analytics', 'プロダクト分析', 'Phân tích sản phẩm'),
    productivity_saas: words('Productivity SaaS', '生産性SaaS', 'SaaS năng suất'),
    general: words('General', '一般', 'Chung'),
  }),
);

/**
 * An empty string counts as no category too, which `??` would let through.
 */
const categoryOf = (category: string | null | undefined) => category || 'general';

/** A category that came up after this version keeps its own name, in readable form. */
export function designThemeCategoryLabel(
  category: string | null | undefined,
  language: UiLanguage,
): string {
  // 'Fintech' finds the entry 'fintech'. 'fintech_ai' has none and becomes 'fintech ai', the same
  // in every language.
  const key = categoryOf(category).toLowerCase();
  return categoryLabels.get(key)?.[language] ?? key.replaceAll('_', ' ');
}

type DesignThemeGroup = { category: string; themes: DesignTheme[] };

/**
 * One collator serves all comparisons. Its `compare` is bound to it, so it can be taken out and
 * called alone.
 */
const { compare } = new Intl.Collator();

/** The themes that match the search, by category. */
export function designThemeGroups(
  themes: readonly DesignTheme[],
  search: string,
): DesignThemeGroup[] {
  // A search of spaces only becomes empty and then lets every theme through.
  const wanted = foldSearchText(search).trim();
  // Each text is searched by itself, so a search can't match across the end of the name and the
  // start of a tag.
  const isFound = ({ name, category, mode, tags }: DesignTheme) =>
    [name, category, mode, ...(tags ?? [])].some((text) => foldSearchText(text).includes(wanted));
  // Filled from found themes only, so no group is ever empty.
  const groups = new Map<string, DesignTheme[]>();
  for (const theme of themes.filter((each) => !wanted || isFound(each))) {
    const category = categoryOf(theme.category);
    groups.set(category, [...(groups.get(category) ?? []), theme]);
  }
  // Sorts the themes by name within each group, then the groups by category.
  return [...groups]
    .map(([category, found]) => ({
      category,
      themes: found.toSorted((one, other) => compare(one.name, other.name)),
    }))
    .toSorted((one, other) => compare(one.category, other.category));
}
