-- A search folds the names as it goes, so that a change of its rules reaches old sets too.
ALTER TABLE study_sets DROP COLUMN search_name;
