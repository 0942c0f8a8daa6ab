-- The place in a method's list at which studying goes on. Without a row, at the first item.
CREATE TABLE resume_points (
  study_set_id TEXT NOT NULL,
  method TEXT NOT NULL,
  item_index INTEGER NOT NULL,
  PRIMARY KEY (study_set_id, method),
  FOREIGN KEY (study_set_id, method) REFERENCES study_methods (study_set_id, method) ON DELETE CASCADE
) STRICT, WITHOUT ROWID;

-- A question together with its reply, so that the two stay side by side and go together. Later turns have higher numbers.
CREATE TABLE chat_turns (
  number INTEGER PRIMARY KEY AUTOINCREMENT,
  study_set_id TEXT NOT NULL REFERENCES study_sets (id) ON DELETE CASCADE,
  question_id TEXT NOT NULL,
  question TEXT NOT NULL,
  asked_at INTEGER NOT NULL,
  reply_id TEXT NOT NULL,
  -- Both NULL while there is no reply.
  reply TEXT,
  replied_at INTEGER
) STRICT;

CREATE INDEX chat_turns_in_order ON chat_turns (study_set_id, number);

CREATE TABLE chat_images (
  turn INTEGER NOT NULL REFERENCES chat_turns (number) ON DELETE CASCADE,
  position INTEGER NOT NULL,
  file_key TEXT NOT NULL,
  PRIMARY KEY (turn, position)
) STRICT, WITHOUT ROWID;

CREATE INDEX chat_images_by_file ON chat_images (file_key);

-- A picture goes with the last question that shows it, also when a whole set is deleted. Its bytes are swept up later.
CREATE TRIGGER forget_chat_image AFTER DELETE ON chat_images
WHEN NOT EXISTS (SELECT 1 FROM chat_images WHERE file_key = OLD.file_key)
BEGIN
  DELETE FROM uploads WHERE file_key = OLD.file_key AND upload_type = 'chat';
END;
