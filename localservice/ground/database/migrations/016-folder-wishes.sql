-- As a study set has one.
ALTER TABLE folders ADD COLUMN wish_key TEXT;
CREATE UNIQUE INDEX folders_by_wish ON folders (user_id, wish_key) WHERE wish_key IS NOT NULL;
