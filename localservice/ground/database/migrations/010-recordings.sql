-- A session is open until `file_key` names the upload that its chunks were joined into.
CREATE TABLE recording_sessions (
  id TEXT PRIMARY KEY,
  user_id TEXT NOT NULL REFERENCES users (id) ON DELETE CASCADE,
  mime_type TEXT NOT NULL,
  last_seen_at INTEGER NOT NULL,
  file_key TEXT
) STRICT;

CREATE INDEX recording_sessions_by_user ON recording_sessions (user_id);

-- A chunk that is sent again has a second row, so that the committed bytes stay until the new ones are committed.
CREATE TABLE recording_chunks (
  file_key TEXT PRIMARY KEY,
  session_id TEXT NOT NULL REFERENCES recording_sessions (id) ON DELETE CASCADE,
  seq INTEGER NOT NULL,
  size INTEGER NOT NULL,
  is_stored INTEGER NOT NULL DEFAULT 0,
  is_committed INTEGER NOT NULL DEFAULT 0,
  UNIQUE (session_id, is_committed, seq)
) STRICT;
