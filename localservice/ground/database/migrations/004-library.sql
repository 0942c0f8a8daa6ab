-- Times are milliseconds since the epoch. `sample_key` marks what the sample library put here, so it isn't put twice.
CREATE TABLE folders (
  id TEXT PRIMARY KEY,
  user_id TEXT NOT NULL REFERENCES users (id) ON DELETE CASCADE,
  name TEXT NOT NULL,
  color TEXT NOT NULL,
  sort_by TEXT NOT NULL,
  sort_direction TEXT NOT NULL,
  updated_at INTEGER NOT NULL,
  share_token TEXT UNIQUE,
  sample_key TEXT
) STRICT;

CREATE INDEX folders_by_change ON folders (user_id, updated_at);

CREATE TABLE study_sets (
  id TEXT PRIMARY KEY,
  user_id TEXT NOT NULL REFERENCES users (id) ON DELETE CASCADE,
  folder_id TEXT REFERENCES folders (id) ON DELETE SET NULL,
  name TEXT NOT NULL,
  -- The name with its case folded. SQLite's own folding stops at ASCII.
  search_name TEXT NOT NULL,
  file_type TEXT NOT NULL,
  created_at INTEGER NOT NULL,
  last_modified INTEGER NOT NULL,
  -- 0 for never: a NULL couldn't be compared while paging.
  last_viewed INTEGER NOT NULL,
  -- Places in the two custom orders, lowest first, with gaps between them.
  library_position INTEGER NOT NULL,
  folder_position INTEGER NOT NULL,
  -- When the material will have been read, and with which outcome. NULL stands still.
  extracted_at INTEGER,
  extraction_outcome TEXT NOT NULL CHECK (extraction_outcome IN ('completed', 'failed')),
  share_token TEXT UNIQUE,
  sample_key TEXT
) STRICT;

-- One index for each sort of the library and of a folder, so that a page costs the same in a library of any size.
CREATE INDEX library_by_view ON study_sets (user_id, last_viewed, last_modified, id);
CREATE INDEX library_by_change ON study_sets (user_id, last_modified, last_viewed, id);
CREATE INDEX library_by_creation ON study_sets (user_id, created_at, last_viewed, last_modified, id);
CREATE INDEX library_by_position ON study_sets (user_id, library_position, id);
CREATE INDEX folder_by_view ON study_sets (folder_id, last_viewed, last_modified, id) WHERE folder_id IS NOT NULL;
CREATE INDEX folder_by_change ON study_sets (folder_id, last_modified, last_viewed, id) WHERE folder_id IS NOT NULL;
CREATE INDEX folder_by_creation ON study_sets (folder_id, created_at, last_viewed, last_modified, id) WHERE folder_id IS NOT NULL;
CREATE INDEX folder_by_position ON study_sets (folder_id, folder_position, id) WHERE folder_id IS NOT NULL;

-- Apart from the sets, whose rows every list reads.
CREATE TABLE study_materials (
  study_set_id TEXT PRIMARY KEY REFERENCES study_sets (id) ON DELETE CASCADE,
  text TEXT NOT NULL
) STRICT;

-- A row for each chosen method: pending until `starts_at`, generating until `ends_at`. NULL stands still.
CREATE TABLE study_methods (
  study_set_id TEXT NOT NULL REFERENCES study_sets (id) ON DELETE CASCADE,
  method TEXT NOT NULL,
  requested_at INTEGER NOT NULL,
  starts_at INTEGER,
  ends_at INTEGER,
  outcome TEXT NOT NULL CHECK (outcome IN ('completed', 'failed')),
  PRIMARY KEY (study_set_id, method)
) STRICT, WITHOUT ROWID;

-- Items are stored when their method is asked for, and count only once it is completed.
CREATE TABLE study_items (
  id TEXT PRIMARY KEY,
  study_set_id TEXT NOT NULL,
  method TEXT NOT NULL,
  position INTEGER NOT NULL,
  status TEXT NOT NULL,
  topic TEXT,
  -- The method's own fields as JSON: front and back, question and options, and so on.
  fields TEXT NOT NULL,
  FOREIGN KEY (study_set_id, method) REFERENCES study_methods (study_set_id, method) ON DELETE CASCADE
) STRICT;

CREATE INDEX study_items_by_status ON study_items (study_set_id, method, status);
