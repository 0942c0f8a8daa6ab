-- An episode goes with its method's row. Copies of a set share its audio, which the sweep takes after the last of them.
CREATE TABLE podcasts (
  study_set_id TEXT PRIMARY KEY,
  method TEXT NOT NULL DEFAULT 'podcast' CHECK (method = 'podcast'),
  file_key TEXT NOT NULL,
  size INTEGER NOT NULL,
  duration_ms INTEGER NOT NULL,
  speaker1 TEXT NOT NULL,
  speaker2 TEXT NOT NULL,
  -- The turns, as JSON.
  conversation TEXT NOT NULL,
  FOREIGN KEY (study_set_id, method) REFERENCES study_methods (study_set_id, method) ON DELETE CASCADE
) STRICT;
