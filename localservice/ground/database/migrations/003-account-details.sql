-- An uploaded picture. Without one, the account's own image (a sign-in provider's) stands.
ALTER TABLE users ADD COLUMN picture_key TEXT;
-- JSON: the finished questionnaire, and the step and answers of an unfinished one.
ALTER TABLE users ADD COLUMN onboarding_answers TEXT;
ALTER TABLE users ADD COLUMN onboarding_progress TEXT;
ALTER TABLE users ADD COLUMN deletion_mailed_at INTEGER;

-- Captcha tokens and consent codes.
CREATE TABLE tickets (
  code TEXT PRIMARY KEY,
  purpose TEXT NOT NULL,
  content TEXT NOT NULL,
  expires_at INTEGER NOT NULL
) STRICT;
