-- Why a reading failed, where more is known than that. See `ReadingFailure`.
ALTER TABLE study_sets ADD COLUMN reading_failure TEXT;
UPDATE study_sets SET reading_failure = 'unreadable' WHERE reading_failure_is_final;
ALTER TABLE study_sets DROP COLUMN reading_failure_is_final;
