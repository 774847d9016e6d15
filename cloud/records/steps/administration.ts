/**
 * What administrators set, and what they did. People who were here before joined, as far as anybody knows, with the
 * oldest thing that they made.
 */
export const administration = `
  ALTER TABLE users ADD COLUMN created_at TEXT NOT NULL DEFAULT '';
  UPDATE users SET created_at = min(
    signed_in_at,
    ifnull((SELECT min(created_at) FROM records WHERE user_id = users.id), signed_in_at)
  );
  ALTER TABLE users ADD COLUMN disabled_at TEXT;
  ALTER TABLE users ADD COLUMN disabled_reason TEXT NOT NULL DEFAULT '';

  CREATE TABLE account_limits (
    free_limit INTEGER NOT NULL,
    paid_limit INTEGER NOT NULL,
    revision INTEGER NOT NULL
  );
  INSERT INTO account_limits VALUES (10000000, 10000000, 1);

  CREATE TABLE studio_invites (
    id TEXT PRIMARY KEY,
    email TEXT NOT NULL COLLATE NOCASE,
    language TEXT NOT NULL,
    created_at TEXT NOT NULL,
    expires_at TEXT NOT NULL,
    accepted_at TEXT,
    revoked_at TEXT
  );

  CREATE TABLE model_prices (
    catalog_key TEXT PRIMARY KEY,
    change TEXT NOT NULL,
    updated_at TEXT NOT NULL
  );

  ALTER TABLE credit_purchases ADD COLUMN refunded INTEGER NOT NULL DEFAULT 0;

  CREATE TABLE action_previews (
    hash TEXT PRIMARY KEY,
    user_id TEXT NOT NULL REFERENCES users (id) ON DELETE CASCADE,
    secret TEXT NOT NULL,
    expires_at INTEGER NOT NULL
  );
  CREATE TABLE audit_logs (
    serial INTEGER PRIMARY KEY AUTOINCREMENT,
    id TEXT NOT NULL UNIQUE,
    action TEXT NOT NULL,
    target_user_id TEXT NOT NULL REFERENCES users (id) ON DELETE CASCADE,
    actor_email TEXT NOT NULL,
    reason TEXT NOT NULL,
    before_json TEXT NOT NULL,
    after_json TEXT NOT NULL,
    request_json TEXT NOT NULL,
    created_at TEXT NOT NULL
  );
  CREATE INDEX audit_logs_of_target ON audit_logs (target_user_id);

  -- The figures of the whole platform, and those of each person, come from these indexes alone.
  CREATE INDEX generations_by_kind ON generations (operation, model, status, cost);
  CREATE INDEX generations_by_day ON generations (created_at, cost);
  CREATE INDEX generation_costs ON generations (user_id, cost);
`
