-- The app's, when the set was made: a topic is taught in it.
ALTER TABLE study_sets ADD COLUMN language TEXT NOT NULL DEFAULT 'en';
