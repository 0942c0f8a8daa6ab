-- Whether rules write this method, since they had to begin with the others that were asked for with it.
ALTER TABLE study_methods ADD COLUMN is_left_to_rules INTEGER NOT NULL DEFAULT 0;
