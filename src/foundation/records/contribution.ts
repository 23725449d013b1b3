export type ContributionStatus = 'open' | 'approved' | 'rejected' | 'closed';

/** A bug, suggestion or idea that a member files for the others to discuss. */
export type Contribution = {
  id: string;
  title: string;
  /** Markdown. */
  body?: string | null;
  status: ContributionStatus;
  created_by?: string | null;
  created_by_name?: string | null;
  created_by_email?: string | null;
  created_at: string;
  /** Comments count as changes. */
  updated_at: string;
  comment_count: number;
  attachment_count: number;
};

export type ContributionComment = {
  id: string;
  /** Markdown. */
  body?: string | null;
  created_by?: string | null;
  created_by_name?: string | null;
  created_by_email?: string | null;
  created_at: string;
  updated_at: string;
};

export type ContributionAttachment = {
  id: string;
  name: string;
  mime?: string | null;
  /** In bytes. */
  size: number;
  /** The project document that was made from it. */
  added_to_project_document_id?: string | null;
};
