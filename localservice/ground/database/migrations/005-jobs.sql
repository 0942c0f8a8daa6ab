-- Work that was promised and isn't done yet. An id is never used twice, so a replaced job can't pass for its successor.
CREATE TABLE jobs (
  id INTEGER PRIMARY KEY AUTOINCREMENT,
  user_id TEXT NOT NULL REFERENCES users (id) ON DELETE CASCADE,
  kind TEXT NOT NULL,
  subject_id TEXT NOT NULL,
  part TEXT NOT NULL,
  UNIQUE (subject_id, part)
) STRICT;

CREATE TABLE job_failures (
  id INTEGER PRIMARY KEY,
  user_id TEXT NOT NULL REFERENCES users (id) ON DELETE CASCADE,
  title TEXT NOT NULL,
  reason TEXT NOT NULL,
  failed_at INTEGER NOT NULL
) STRICT;

CREATE INDEX job_failures_by_user ON job_failures (user_id, id);

-- States are stored from here on, and no longer read off times.
ALTER TABLE study_sets ADD COLUMN reading_status TEXT NOT NULL DEFAULT 'extracting'
  CHECK (reading_status IN ('extracting', 'completed', 'failed'));
UPDATE study_sets SET reading_status = extraction_outcome WHERE extracted_at IS NOT NULL;
ALTER TABLE study_sets DROP COLUMN extracted_at;
ALTER TABLE study_sets DROP COLUMN extraction_outcome;
-- A name that nobody chose gives way to the title that reading finds.
ALTER TABLE study_sets ADD COLUMN name_is_provisional INTEGER NOT NULL DEFAULT 0;
ALTER TABLE study_sets ADD COLUMN chat_suggestions TEXT NOT NULL DEFAULT '[]';

ALTER TABLE study_methods ADD COLUMN status TEXT NOT NULL DEFAULT 'generating'
  CHECK (status IN ('pending', 'generating', 'completed', 'failed'));
UPDATE study_methods SET status = outcome WHERE ends_at IS NOT NULL;
-- Notes and lessons had no text so far. As failed ones they offer to be written again.
UPDATE study_methods SET status = 'failed' WHERE status = 'completed' AND method IN ('notes', 'personalTutor');
UPDATE study_items SET fields = replace(fields, '"_____: ', '"_: ') WHERE method = 'fillInTheBlank';
ALTER TABLE study_methods DROP COLUMN starts_at;
ALTER TABLE study_methods DROP COLUMN ends_at;
ALTER TABLE study_methods DROP COLUMN outcome;
ALTER TABLE study_methods ADD COLUMN regenerations INTEGER NOT NULL DEFAULT 0;
-- The options of the last request, as JSON.
ALTER TABLE study_methods ADD COLUMN options TEXT NOT NULL DEFAULT '{}';

-- The page or video that a set was made from.
CREATE TABLE study_links (
  study_set_id TEXT PRIMARY KEY REFERENCES study_sets (id) ON DELETE CASCADE,
  url TEXT NOT NULL
) STRICT;

CREATE TABLE study_files (
  study_set_id TEXT NOT NULL REFERENCES study_sets (id) ON DELETE CASCADE,
  position INTEGER NOT NULL,
  file_key TEXT NOT NULL REFERENCES uploads (file_key) ON DELETE CASCADE,
  PRIMARY KEY (study_set_id, position)
) STRICT, WITHOUT ROWID;

CREATE INDEX study_files_by_key ON study_files (file_key);

-- A file goes with the last set that was made from it, unless it was uploaded for something else. The sweep takes its bytes.
CREATE TRIGGER release_study_file AFTER DELETE ON study_files
WHEN NOT EXISTS (SELECT 1 FROM study_files WHERE file_key = old.file_key)
BEGIN
  DELETE FROM uploads WHERE file_key = old.file_key AND upload_type IN ('study-set', 'general');
END;
