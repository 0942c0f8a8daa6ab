-- Whether a failed reading would fail again, since nothing in the source can be read.
ALTER TABLE study_sets ADD COLUMN reading_failure_is_final INTEGER NOT NULL DEFAULT 0;
