-- Whether a failed method would fail again, since the material has nothing for it.
ALTER TABLE study_methods ADD COLUMN failure_is_final INTEGER NOT NULL DEFAULT 0;
