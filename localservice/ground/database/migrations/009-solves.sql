CREATE TABLE solves (
  id TEXT PRIMARY KEY,
  user_id TEXT NOT NULL REFERENCES users (id) ON DELETE CASCADE,
  subject TEXT NOT NULL,
  question TEXT,
  state TEXT NOT NULL CHECK (state IN ('solving', 'answered', 'failed')),
  -- These three are set when it is answered. `topics` is a JSON list of the kinds of problem that were solved.
  title TEXT,
  solution TEXT,
  topics TEXT,
  updated_at INTEGER NOT NULL
) STRICT;

CREATE INDEX solves_by_user ON solves (user_id, updated_at);

-- Later turns have higher numbers. The content of a quiz is its questions, as JSON.
CREATE TABLE solve_turns (
  number INTEGER PRIMARY KEY AUTOINCREMENT,
  solve_id TEXT NOT NULL REFERENCES solves (id) ON DELETE CASCADE,
  role TEXT NOT NULL CHECK (role IN ('user', 'assistant', 'quiz')),
  content TEXT NOT NULL
) STRICT;

CREATE INDEX solve_turns_in_order ON solve_turns (solve_id, number);

CREATE TABLE solve_images (
  solve_id TEXT NOT NULL REFERENCES solves (id) ON DELETE CASCADE,
  position INTEGER NOT NULL,
  file_key TEXT NOT NULL,
  PRIMARY KEY (solve_id, position)
) STRICT, WITHOUT ROWID;

CREATE INDEX solve_images_by_file ON solve_images (file_key);

-- A photo goes with the last solve that shows it. Its bytes are swept up later.
CREATE TRIGGER forget_solve_image AFTER DELETE ON solve_images
WHEN NOT EXISTS (SELECT 1 FROM solve_images WHERE file_key = OLD.file_key)
BEGIN
  DELETE FROM uploads WHERE file_key = OLD.file_key AND upload_type = 'solve';
END;
