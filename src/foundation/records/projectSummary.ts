/** An AI digest of a project's documents and meetings. */
export type ProjectSummary = {
  id: string;
  title: string;
  /** Markdown. */
  summary?: string | null;
  status: string;
  created_at: string;
  generated_by?: string | null;
  generated_by_name?: string | null;
  generated_by_email?: string | null;
  /** What it drew on. */
  document_count?: number | null;
  meeting_count?: number | null;
  transcript_count?: number | null;
  chunk_count?: number | null;
};
