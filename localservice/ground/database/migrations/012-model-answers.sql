-- The language that the last request asked for. NULL is the material's own.
ALTER TABLE study_methods ADD COLUMN language TEXT;

-- What a language model answered about a set's material, so that no passage is asked about twice. `request` is a hash.
CREATE TABLE model_answers (
  study_set_id TEXT NOT NULL REFERENCES study_sets (id) ON DELETE CASCADE,
  request TEXT NOT NULL,
  answer TEXT NOT NULL,
  PRIMARY KEY (study_set_id, request)
) STRICT, WITHOUT ROWID;
