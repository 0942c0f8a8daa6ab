-- The language of the app that a question was asked in. A formula has none of its own.
ALTER TABLE solves ADD COLUMN language TEXT;
