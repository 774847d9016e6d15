/** Amounts are in millionths of a dollar, like those of the credits themselves. */
export const creditPurchases = `
  CREATE TABLE credit_purchases (
    id TEXT PRIMARY KEY,
    user_id TEXT NOT NULL REFERENCES users (id) ON DELETE CASCADE,
    amount INTEGER NOT NULL,
    provider TEXT NOT NULL,
    created_at TEXT NOT NULL
  );
  CREATE INDEX credit_purchases_by_time ON credit_purchases (user_id, created_at);
`
