/*
 * Joins the SQL for temporary views and triggers into one script, which `openDatabase` runs on
 * each connection after the stored tables are up to date. The views answer reads, while the
 * triggers carry every write to `records` or `media_assets` further: mentions follow a record's
 * data, and a deleted asset leaves its addresses in `removed_files`, its generation's results and
 * no take behind. The mention triggers call `file_names`, so a connection must have that function
 * registered before it writes records.
 */
import { fileUses } from './file-uses'
import { linkedRecords } from './linked-fields'

/**
 * The fields come as a finished SQL list with its parentheses, such as `('reference_image')`, and
 * are pasted in unescaped, so pass only literals. `serial` is the asset's row in the surrounding
 * query, which ties the links to it. An asset without such links gets an empty array rather than
 * null, so the patch keeps the key.
 */
const ownersBy = (fields: string) =>
  `(SELECT json_group_array(owner_id) FROM media_links WHERE asset = serial AND field IN ${fields})`

/**
 * What follows from the stored tables. It belongs to the opened database and is never stored itself, so that it
 * always fits the code, and the tables can change without it.
 */
export const mediaViews = `
  ${linkedRecords}

  -- The patch leaves out what isn't known of a file.
  CREATE TEMP VIEW shown_assets AS SELECT *, json_patch('{}', json_object(
    'id', id, 'type', type, 'canonical_url', url, 'thumbnail_url', thumbnail_url, 'universe_id', universe_id,
    'width', width, 'height', height, 'duration', duration,
    'favorite', json(iif(favorite, 'true', 'false')),
    'status', iif(archived, 'archived', status), 'role', role, 'source', source,
    'tags', (SELECT json_group_array(tag ORDER BY added) FROM media_tags WHERE asset = serial),
    'cover_for_entity_ids', ${ownersBy("('profile_image', 'profile_video')")},
    'reference_for_entity_ids', ${ownersBy("('reference_image')")},
    'created_at', created_at
  )) AS summary FROM media_assets;

  ${fileUses}

  CREATE TEMP TRIGGER mentions_of_new_records AFTER INSERT ON main.records BEGIN
    INSERT OR IGNORE INTO record_mentions SELECT NEW.id, value FROM json_each(file_names(NEW.data));
  END;
  CREATE TEMP TRIGGER mentions_of_changed_records AFTER UPDATE OF data ON main.records
  WHEN file_names(NEW.data) <> file_names(OLD.data) BEGIN
    DELETE FROM record_mentions
      WHERE record_id = NEW.id AND name NOT IN (SELECT value FROM json_each(file_names(NEW.data)));
    INSERT OR IGNORE INTO record_mentions SELECT NEW.id, value FROM json_each(file_names(NEW.data));
  END;

  CREATE TEMP TRIGGER files_of_removed_assets AFTER DELETE ON main.media_assets BEGIN
    INSERT INTO removed_files VALUES (OLD.user_id, OLD.url);
    INSERT INTO removed_files SELECT OLD.user_id, OLD.thumbnail_url WHERE OLD.thumbnail_url IS NOT NULL;
  END;
  CREATE TEMP TRIGGER results_of_removed_assets AFTER DELETE ON main.media_assets
  WHEN OLD.generation_id IS NOT NULL BEGIN
    UPDATE generations SET data = json_set(data,
      '$.result_urls', json((SELECT json_group_array(value) FROM json_each(data, '$.result_urls') WHERE value <> OLD.url)),
      '$.result_url', (SELECT value FROM json_each(data, '$.result_urls') WHERE value <> OLD.url LIMIT 1))
    WHERE id = OLD.generation_id;
  END;
  CREATE TEMP TRIGGER takes_of_removed_assets AFTER DELETE ON main.media_assets BEGIN
    DELETE FROM records WHERE kind = 'take' AND data ->> 'media_asset_id' = OLD.id;
  END;
  CREATE TEMP TRIGGER films_of_removed_final_cuts AFTER DELETE ON main.records WHEN OLD.kind = 'finalCut' BEGIN
    INSERT INTO removed_files
      SELECT user_id, url FROM media_assets WHERE user_id = OLD.user_id AND url = OLD.data ->> 'file_url';
  END;
`
