-- What a reply goes by besides its question, as JSON, until it is finished: one that a restart cut off is written then.
ALTER TABLE chat_turns ADD COLUMN brief TEXT;
