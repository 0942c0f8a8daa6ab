-- What a recording is spoken in, if its recogniser has to be told. It is found out once.
ALTER TABLE heard_pieces ADD COLUMN language TEXT;
