/** How far the server has read a file into text; only a "done" one has been read. */
export type DocumentIngestionStatus = 'pending' | 'processing' | 'done' | 'error';

/** Its place in the project assistant's index; a "lexical" one is found by its words only. */
export type DocumentVectorStatus = 'queued' | 'processing' | 'synced' | 'lexical' | 'error';

/** A file of a project's knowledge library. */
export type ProjectDocument = {
  id: string;
  /** The file name, extension included. */
  name: string;
  description?: string | null;
  /** Without the dot, in any case; null for a name that has none. */
  ext: string | null;
  /** In bytes. */
  size: number;
  mime?: string | null;
  uploaded_by: string;
  uploaded_by_name?: string | null;
  uploaded_by_avatar_url?: string | null;
  updated_at: string;
  ingestion_status: DocumentIngestionStatus;
  ingestion_error?: string | null;
  vector_status?: DocumentVectorStatus | null;
  vector_synced_at?: string | null;
  /** Pieces of text read from it. */
  chunk_count?: number | null;
};
