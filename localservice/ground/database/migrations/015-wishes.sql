-- The key under which the app asked for the set, so that a repeated request doesn't make a second one.
ALTER TABLE study_sets ADD COLUMN wish_key TEXT;
CREATE UNIQUE INDEX study_sets_by_wish ON study_sets (user_id, wish_key) WHERE wish_key IS NOT NULL;
