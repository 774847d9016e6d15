/*
 * Builds the SQL that sets up storage for media: assets, their tags, their links and a list of
 * removed files. Deleting a user or a universe cascades to its assets, and the trigger then notes
 * the address and thumbnail of each deleted row in `removed_files`, since the row that knew them
 * is gone. Tables are kept when the script runs again, while the view is dropped and built anew,
 * so a changed view takes effect.
 */
import { linkTables } from './linked-fields'

/**
 * A subquery for the view, run for the asset of the outer row. It gives a JSON array as text, such
 * as `["r1"]`, or `[]` when nothing links the asset. `fields` goes into the SQL as it is, so pass
 * only a constant list in parentheses.
 */
const ownersBy = (fields: string) =>
  `(SELECT json_group_array(owner_id) FROM media_links WHERE asset = serial AND field IN ${fields})`

/**
 * Every stored file is an asset. `serial` grows with time, so that lists page along it. An asset without a
 * universe lies in its user's inbox.
 */
export const mediaTables = `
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
  CREATE TRIGGER IF NOT EXISTS files_of_removed_assets AFTER DELETE ON media_assets BEGIN
    INSERT INTO removed_files VALUES (OLD.user_id, OLD.url);
    INSERT INTO removed_files SELECT OLD.user_id, OLD.thumbnail_url WHERE OLD.thumbnail_url IS NOT NULL;
  END;

  ${linkTables}

  DROP VIEW IF EXISTS shown_assets;
  CREATE VIEW shown_assets AS SELECT *,
    (SELECT json_group_array(tag ORDER BY added) FROM media_tags WHERE asset = serial) AS tags,
    ${ownersBy("('profile_image', 'profile_video')")} AS cover_for,
    ${ownersBy("('reference_image')")} AS reference_for
  FROM media_assets;
`
