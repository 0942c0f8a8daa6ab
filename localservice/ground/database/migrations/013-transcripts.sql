-- What is said in a recording or a video, as a JSON list of lines with their offsets in milliseconds.
CREATE TABLE study_transcripts (
  study_set_id TEXT PRIMARY KEY REFERENCES study_sets (id) ON DELETE CASCADE,
  lines TEXT NOT NULL
) STRICT;

-- What has been heard of a recording so far, up to `ends_at`, until all of it has been.
CREATE TABLE heard_pieces (
  file_key TEXT NOT NULL REFERENCES uploads (file_key) ON DELETE CASCADE,
  ends_at INTEGER NOT NULL,
  words TEXT NOT NULL,
  PRIMARY KEY (file_key, ends_at)
) STRICT, WITHOUT ROWID;

-- Recordings and videos used to count as read though nobody had understood a word, and each of their methods failed.
-- As a failed reading they can be tried again, and the methods wait for it.
UPDATE study_methods SET status = 'pending' WHERE status = 'failed' AND study_set_id IN (
  SELECT id FROM study_sets JOIN study_materials ON study_set_id = id WHERE reading_status = 'completed' AND text = ''
);
UPDATE study_sets SET reading_status = 'failed'
WHERE reading_status = 'completed' AND id IN (SELECT study_set_id FROM study_materials WHERE text = '');
