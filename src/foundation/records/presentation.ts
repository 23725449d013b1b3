/** Decks and designs that the server makes of a project's knowledge. */

export type GenerationStatus = 'generating' | 'done' | 'error';

export type PresentationItem = {
  id: string;
  title: string;
  ai_title?: string | null;
  /** Any other word counts as "generating". */
  status: GenerationStatus;
  error?: string | null;
  slide_count?: number | null;
  document_count?: number;
  meeting_count?: number;
  summary_count?: number;
  created_at: string;
  updated_at: string;
  created_by: string;
  created_by_name?: string | null;
  created_by_email?: string | null;
  share_enabled: boolean;
  share_token?: string | null;
  share_password_enabled: boolean;
};

/** What is missing keeps the look that theme and style sheet give. */
export type SlideTextStyle = {
  font_family?: string;
  font_size?: number;
  line_height?: number;
  font_style?: string;
  font_weight?: number | string;
  underline?: boolean;
  line_through?: boolean;
  text_color?: string;
  background_color?: string;
  background_image_url?: string;
  text_shadow?: { offset_x?: number; offset_y?: number; blur_radius?: number; color?: string };
  border?: { width?: number; style?: string; color?: string; radius?: number; padding?: number };
};

export type SlideImageStyle = {
  width_percent?: number;
  height_px?: number;
  fit?: 'contain' | 'cover' | 'fill';
  position?: 'center' | 'top' | 'bottom' | 'left' | 'right';
  align?: 'left' | 'center' | 'right';
  background_color?: string;
  border?: SlideTextStyle['border'];
};

export type SlideItem = {
  id: string;
  title: string;
  title_html?: string | null;
  content: string;
  content_html?: string | null;
  icon_key?: string | null;
  image?: { url: string; style?: SlideImageStyle } | null;
  style?: SlideTextStyle;
  title_style?: SlideTextStyle;
  content_style?: SlideTextStyle;
};

/** Generated items may be plain text, or text that looks like JSON; read them by `parseSlideItem`. */
export type SlideEntry = SlideItem | string | Record<string, unknown> | null;

export type Slide = {
  /** From 1, maybe with gaps: design, uploads and deletion go by it, never by the place. */
  index: number;
  layout: string;
  /** Without one the slide chooses for itself. */
  variant?: string | null;
  type: string;
  type_html?: string | null;
  type_style?: SlideTextStyle;
  title: string;
  title_html?: string | null;
  title_style?: SlideTextStyle;
  subtitle?: string | null;
  subtitle_html?: string | null;
  subtitle_style?: SlideTextStyle;
  bullets?: SlideEntry[] | null;
  visual_title?: string | null;
  visual_title_html?: string | null;
  visual_title_style?: SlideTextStyle;
  visual_items?: SlideEntry[] | null;
  notes?: string | null;
  icon_key?: string | null;
};

/** How one slide looks. Its keys are written unlike those of all other records. */
export type SlideDesign = {
  backgroundPreset?: string;
  backgroundImage?: string;
  textColor?: string;
  iconColor?: string;
  transition?: string;
  revealMode?: string;
  /** An entry for each reveal step: 0 is there from the start. */
  itemOrder?: number[];
};

export type DesignConfig = { slides?: Record<string, SlideDesign>; [other: string]: unknown };

export type PresentationBundle = {
  id: string;
  title: string;
  slides: Slide[];
  reveal_config?: Record<string, unknown> | null;
  design_config?: DesignConfig | null;
  slide_count?: number;
  inserted_slide_index?: number;
};

export type DesignScreen = {
  screen_id: string;
  title: string;
  html_url?: string | null;
  image_url?: string | null;
};

export type Design = {
  id: string;
  title: string;
  status: GenerationStatus;
  error?: string | null;
  created_by: string;
  created_by_name?: string | null;
  created_by_email?: string | null;
  created_at: string;
  updated_at?: string | null;
  ba_summary?: string | null;
  screens?: DesignScreen[];
};

/** A design system that the server can apply. */
export type DesignTheme = {
  id: string;
  name: string;
  category?: string | null;
  mode?: string | null;
  /** Searched, never shown. */
  tags?: readonly string[] | null;
};

/** What one set of screens shall be: the server proposes it, and the user corrects it. */
export type DesignBrief = {
  /** The kind of design, such as "App". */
  name: string;
  title: string;
  /** The design prompt. */
  ba_summary: string;
  /** Empty without a design system. */
  theme_id: string;
};
