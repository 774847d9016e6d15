/**
 * Builds one SQL script, as text, that gives an empty database its tables and brings an older one
 * to the same shape; nothing here runs it. The names and kinds below are spliced in where media
 * fields leave the JSON of their records for rows of `media_links`. Order matters: `shotMedia`
 * becomes `take` before the index on approved takes is built, so that renamed rows fall under it,
 * and the links are copied before `json_remove` takes the fields out of `data`. Tables that exist
 * are kept as they are, since `IF NOT EXISTS` compares names and not columns.
 */
const linkedFields = [
  'profile_image',
  'profile_video',
  'profile_audio',
  'reference_image',
  'gallery_images',
  'gallery_videos',
  'gallery_audios',
  'gallery_3d',
  'storyboard_urls',
  'storyboard_videos',
]
/**
 * The names as an SQL list, `'profile_image','profile_video',…`; `join()` puts commas between
 * them, and the parentheses stand where the list is used. Names go in unescaped, so none may hold
 * an apostrophe. The list picks the fields to copy, and the paths for `json_remove` come from the
 * same array, so what is removed was first offered for copying. A `gallery_images` of
 * `["a.png","b.png"]` gives positions 0 and 1; a lone `"a.png"` in `profile_image` is wrapped in
 * an array and gets 0. Null and empty addresses make no row, yet their field still leaves the
 * record.
 */
const linkedNames = linkedFields.map((field) => `'${field}'`).join()
/**
 * Unlike the names, this list brings its own parentheses, so it follows `IN` directly. Both the
 * copying and the removal use it, and they must go on naming the same kinds: one that was stripped
 * without being copied would lose its media. A record of another kind, such as a `take`, keeps a
 * field of these names in its `data`. Where a link already stands at the same owner, field and
 * position, `INSERT OR IGNORE` keeps it and passes over the value in the record, which the update
 * then removes all the same.
 */
const linkedKinds = "('universe', 'character', 'place', 'item', 'movie', 'book', 'scene')"

/**
 * Everything that was stored when versions began to be counted. Databases from before have most of it, in
 * several states: indexes and kinds under older names, and galleries that still lie in their records.
 */
export const firstTables = `
  DROP VIEW IF EXISTS linked_records;
  DROP VIEW IF EXISTS shown_assets;
  DROP TRIGGER IF EXISTS files_of_removed_assets;
  DROP TRIGGER IF EXISTS takes_of_removed_assets;
  DROP INDEX IF EXISTS one_approved_take;

  CREATE TABLE IF NOT EXISTS users (
    id TEXT PRIMARY KEY,
    email TEXT NOT NULL UNIQUE COLLATE NOCASE,
    name TEXT NOT NULL,
    image TEXT,
    is_admin INTEGER NOT NULL,
    signed_in_at TEXT NOT NULL
  );
  CREATE TABLE IF NOT EXISTS sessions (
    token_hash TEXT PRIMARY KEY,
    user_id TEXT NOT NULL REFERENCES users (id) ON DELETE CASCADE,
    expires_at INTEGER NOT NULL
  );
  CREATE TABLE IF NOT EXISTS sign_in_codes (
    code_hash TEXT PRIMARY KEY,
    challenge TEXT NOT NULL,
    user_id TEXT NOT NULL REFERENCES users (id) ON DELETE CASCADE,
    expires_at INTEGER NOT NULL
  );

  CREATE TABLE IF NOT EXISTS records (
    id TEXT PRIMARY KEY,
    user_id TEXT NOT NULL REFERENCES users (id) ON DELETE CASCADE,
    kind TEXT NOT NULL,
    parent_id TEXT REFERENCES records (id) ON DELETE CASCADE,
    universe_id TEXT REFERENCES records (id) ON DELETE CASCADE,
    position INTEGER NOT NULL,
    version INTEGER NOT NULL,
    data TEXT NOT NULL,
    created_at TEXT NOT NULL,
    updated_at TEXT NOT NULL
  );
  UPDATE records SET kind = 'take' WHERE kind = 'shotMedia';
  CREATE INDEX IF NOT EXISTS records_of_parent ON records (parent_id, kind, position);
  CREATE INDEX IF NOT EXISTS records_of_universe ON records (universe_id, kind);
  CREATE INDEX IF NOT EXISTS records_of_user ON records (user_id, kind, position);
  -- Home finds the newest records without reading the others.
  CREATE INDEX IF NOT EXISTS records_by_change ON records (user_id, kind, updated_at);
  CREATE INDEX IF NOT EXISTS universes_by_change ON records (universe_id, updated_at);
  CREATE UNIQUE INDEX IF NOT EXISTS one_script_draft ON records (parent_id) WHERE kind = 'scriptDraft';
  CREATE UNIQUE INDEX IF NOT EXISTS one_approved_script ON records (parent_id)
    WHERE kind = 'scriptRevision' AND data ->> 'status' = 'approved';
  CREATE UNIQUE INDEX IF NOT EXISTS one_intent_per_beat ON records (parent_id, data ->> 'beat_id')
    WHERE kind = 'directingIntent';
  CREATE UNIQUE INDEX one_approved_take ON records (parent_id, data ->> 'role')
    WHERE kind = 'take' AND data ->> 'status' = 'approved';
  CREATE INDEX IF NOT EXISTS takes_of_asset ON records (data ->> 'media_asset_id') WHERE kind = 'take';

  CREATE TABLE IF NOT EXISTS media_assets (
    serial INTEGER PRIMARY KEY AUTOINCREMENT,
    id TEXT NOT NULL UNIQUE,
    user_id TEXT NOT NULL REFERENCES users (id) ON DELETE CASCADE,
    universe_id TEXT REFERENCES records (id) ON DELETE CASCADE,
    type TEXT NOT NULL,
    url TEXT NOT NULL,
    thumbnail_url TEXT,
    name TEXT NOT NULL,
    size INTEGER NOT NULL,
    width INTEGER,
    height INTEGER,
    duration REAL,
    favorite INTEGER NOT NULL DEFAULT 0,
    archived INTEGER NOT NULL DEFAULT 0,
    status TEXT NOT NULL DEFAULT 'draft',
    role TEXT NOT NULL DEFAULT 'concept',
    source TEXT NOT NULL,
    parent_id TEXT REFERENCES media_assets (id) ON DELETE SET NULL,
    generation_id TEXT,
    metadata TEXT NOT NULL DEFAULT '{}',
    created_at TEXT NOT NULL,
    UNIQUE (user_id, url)
  );
  CREATE INDEX IF NOT EXISTS media_assets_by_place ON media_assets (user_id, universe_id, serial);
  CREATE INDEX IF NOT EXISTS media_assets_by_parent ON media_assets (parent_id);
  CREATE TABLE IF NOT EXISTS media_tags (
    asset INTEGER NOT NULL REFERENCES media_assets (serial) ON DELETE CASCADE,
    tag TEXT NOT NULL COLLATE NOCASE,
    added INTEGER NOT NULL,
    PRIMARY KEY (asset, tag)
  );
  CREATE TABLE IF NOT EXISTS removed_files (user_id TEXT NOT NULL, url TEXT NOT NULL);

  CREATE TABLE IF NOT EXISTS media_links (
    owner_id TEXT NOT NULL REFERENCES records (id) ON DELETE CASCADE,
    field TEXT NOT NULL,
    position INTEGER NOT NULL,
    url TEXT NOT NULL,
    asset INTEGER REFERENCES media_assets (serial) ON DELETE CASCADE,
    entry TEXT,
    PRIMARY KEY (owner_id, field, position)
  ) WITHOUT ROWID;
  CREATE INDEX IF NOT EXISTS media_links_of_owner ON media_links (owner_id, asset);
  CREATE INDEX IF NOT EXISTS media_links_to_asset ON media_links (asset);
  INSERT OR IGNORE INTO media_links (owner_id, field, position, url, entry)
    SELECT owner_id, field, position, ifnull(entry ->> 'url', address), entry FROM (
      SELECT records.id AS owner_id, held.key AS field, item.key AS position,
        CASE item.type WHEN 'text' THEN item.value END AS address,
        CASE item.type WHEN 'object' THEN item.value END AS entry
      FROM records, json_each(data) AS held,
        json_each(CASE held.type WHEN 'array' THEN held.value ELSE json_array(held.value) END) AS item
      WHERE kind IN ${linkedKinds} AND held.key IN (${linkedNames})
    ) WHERE ifnull(entry ->> 'url', address) <> '';
  UPDATE records SET data = json_remove(data, ${linkedFields.map((field) => `'$.${field}'`).join()})
    WHERE kind IN ${linkedKinds} AND EXISTS (SELECT 1 FROM json_each(data) WHERE key IN (${linkedNames}));

  CREATE TABLE IF NOT EXISTS collection_items (
    collection_id TEXT NOT NULL REFERENCES records (id) ON DELETE CASCADE,
    asset INTEGER NOT NULL REFERENCES media_assets (serial) ON DELETE CASCADE,
    UNIQUE (collection_id, asset)
  );
  CREATE INDEX IF NOT EXISTS collection_items_by_asset ON collection_items (asset);

  CREATE TABLE IF NOT EXISTS media_exports (
    id TEXT PRIMARY KEY,
    user_id TEXT NOT NULL REFERENCES users (id) ON DELETE CASCADE,
    request TEXT NOT NULL,
    status TEXT NOT NULL DEFAULT 'queued',
    progress INTEGER NOT NULL DEFAULT 0,
    asset_count INTEGER NOT NULL,
    total_bytes INTEGER NOT NULL DEFAULT 0,
    url TEXT,
    expires_at TEXT
  );

  CREATE TABLE IF NOT EXISTS generations (
    id TEXT PRIMARY KEY,
    user_id TEXT NOT NULL REFERENCES users (id) ON DELETE CASCADE,
    created_at TEXT NOT NULL,
    data TEXT NOT NULL,
    operation TEXT AS (data ->> 'operation'),
    status TEXT AS (data ->> 'status'),
    model TEXT AS (data ->> 'model'),
    prompt TEXT AS (data ->> 'prompt'),
    cost REAL AS (ifnull(data ->> 'cost', 0)),
    request_id TEXT AS (data ->> 'request_id'),
    prompt_template_key TEXT AS (data ->> 'prompt_template_key')
  );
  CREATE INDEX IF NOT EXISTS generations_by_time ON generations (user_id, created_at);
  CREATE INDEX IF NOT EXISTS generations_by_request ON generations (user_id, request_id);

  CREATE TABLE IF NOT EXISTS credit_entries (
    id INTEGER PRIMARY KEY AUTOINCREMENT,
    user_id TEXT NOT NULL REFERENCES users (id) ON DELETE CASCADE,
    kind TEXT NOT NULL CHECK (kind IN ('grant', 'hold', 'spend', 'return')),
    amount INTEGER NOT NULL,
    created_at TEXT NOT NULL
  );
  CREATE INDEX IF NOT EXISTS credit_entries_of_user ON credit_entries (user_id, amount);
`
