-- Files that no row names. One whose row was deleted here goes with the next sweep. One that never had a row here waits,
-- since it might be the database that was lost. `owner` is the table that would name it.
CREATE TABLE unclaimed_files (
  owner TEXT NOT NULL,
  file_key TEXT NOT NULL,
  keep_until INTEGER NOT NULL,
  PRIMARY KEY (owner, file_key)
) STRICT, WITHOUT ROWID;

CREATE TRIGGER unclaim_upload AFTER DELETE ON uploads BEGIN
  REPLACE INTO unclaimed_files VALUES ('uploads', old.file_key, 0);
END;

CREATE TRIGGER unclaim_recording_chunk AFTER DELETE ON recording_chunks BEGIN
  REPLACE INTO unclaimed_files VALUES ('recording_chunks', old.file_key, 0);
END;

CREATE TRIGGER unclaim_podcast AFTER DELETE ON podcasts BEGIN
  REPLACE INTO unclaimed_files VALUES ('podcasts', old.file_key, 0);
END;
