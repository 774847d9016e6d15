-- What the service had stored when versions began to be counted. Some of its records are older still.
PRAGMA foreign_keys=OFF;
BEGIN TRANSACTION;
CREATE TABLE users (
    id TEXT PRIMARY KEY,
    email TEXT NOT NULL UNIQUE COLLATE NOCASE,
    name TEXT NOT NULL,
    image TEXT,
    is_admin INTEGER NOT NULL,
    signed_in_at TEXT NOT NULL
  );
INSERT INTO users VALUES('a203faed-af78-4113-83ad-5aeba165bd1d','ada@example.com','Ada',NULL,1,'2027-01-01T07:59:01.216Z');
CREATE TABLE sessions (
    token_hash TEXT PRIMARY KEY,
    user_id TEXT NOT NULL REFERENCES users (id) ON DELETE CASCADE,
    expires_at INTEGER NOT NULL
  );
CREATE TABLE sign_in_codes (
    code_hash TEXT PRIMARY KEY,
    challenge TEXT NOT NULL,
    user_id TEXT NOT NULL REFERENCES users (id) ON DELETE CASCADE,
    expires_at INTEGER NOT NULL
  );
CREATE TABLE records (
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
INSERT INTO records VALUES('8a171563-039a-438d-b9bb-07e0a4b02121','a203faed-af78-4113-83ad-5aeba165bd1d','universe',NULL,NULL,0,1,'{"name":"Lantern Row","description":"","profile_image":"/images/a.png","profile_video":"","profile_audio":"","gallery_images":["/images/a.png","/images/b.png"],"gallery_videos":[],"gallery_audios":[],"gallery_3d":[]}','2027-01-01T07:58:52.234Z','2027-01-01T07:58:52.234Z');
INSERT INTO records VALUES('df48e80b-5ec7-4092-8c73-03411f61664d','a203faed-af78-4113-83ad-5aeba165bd1d','character','8a171563-039a-438d-b9bb-07e0a4b02121','8a171563-039a-438d-b9bb-07e0a4b02121',0,1,'{"name":"Tove","description":"","profile_image":"","profile_video":"","profile_audio":"","gallery_images":[],"gallery_videos":[],"gallery_audios":[],"gallery_3d":[{"url":"/models/t.glb","preview":"x"}],"reference_image":"/images/c.png","voice_id":"","kling_voice_id":""}','2027-01-01T07:58:52.261Z','2027-01-01T07:58:52.261Z');
INSERT INTO records VALUES('c4e89d68-6750-44eb-979a-f14321fd01ab','a203faed-af78-4113-83ad-5aeba165bd1d','movie','8a171563-039a-438d-b9bb-07e0a4b02121','8a171563-039a-438d-b9bb-07e0a4b02121',0,2,'{"name":"The Hundredth Lamp","description":"","format":"feature","custom_format":"","shelf":"movie"}','2027-01-01T07:58:57.407Z','2027-01-01T07:58:57.503Z');
INSERT INTO records VALUES('5330150d-caf2-44a3-88a4-4b33af87fc73','a203faed-af78-4113-83ad-5aeba165bd1d','scene','c4e89d68-6750-44eb-979a-f14321fd01ab','8a171563-039a-438d-b9bb-07e0a4b02121',0,1,'{"title":"Dusk","description":"","content":"","context":{"characters":[],"places":[],"items":[]},"storyboard_image_urls":[],"storyboard_video_urls":[],"stage_data":{}}','2027-01-01T07:58:57.418Z','2027-01-01T07:58:57.418Z');
INSERT INTO records VALUES('10a02fda-f0e4-497d-90c7-9e55b6a33976','a203faed-af78-4113-83ad-5aeba165bd1d','storyboard','5330150d-caf2-44a3-88a4-4b33af87fc73','8a171563-039a-438d-b9bb-07e0a4b02121',0,1,'{"name":"First","description":""}','2027-01-01T07:58:57.511Z','2027-01-01T07:58:57.511Z');
INSERT INTO records VALUES('250a6126-07d2-4d7d-8a53-b0e7d6a104dc','a203faed-af78-4113-83ad-5aeba165bd1d','shot','10a02fda-f0e4-497d-90c7-9e55b6a33976','8a171563-039a-438d-b9bb-07e0a4b02121',0,1,'{"label":"She turns","notes":"","favorite":false,"duration":3,"continuity_mode":"independent","objectives":[],"performance_intents":[],"normalized_directing_fields":[],"semantic_version":1}','2027-01-01T07:58:57.520Z','2027-01-01T07:58:57.520Z');
INSERT INTO records VALUES('59f2541f-7b00-4ede-9477-d50d80a6fd14','a203faed-af78-4113-83ad-5aeba165bd1d','shotMedia','250a6126-07d2-4d7d-8a53-b0e7d6a104dc','8a171563-039a-438d-b9bb-07e0a4b02121',0,1,'{"media_asset_id":"30c95cff-496d-4c3a-84b8-c185aabf0064","role":"clip_candidate","status":"approved","quality_review":null}','2027-01-01T07:58:57.526Z','2027-01-01T07:58:57.526Z');
INSERT INTO records VALUES('b6d65ea5-aa07-47b1-a501-edf1c48a975e','a203faed-af78-4113-83ad-5aeba165bd1d','collection',NULL,NULL,0,2,'{"name":"Light","description":""}','2027-01-01T07:59:01.279Z','2027-01-01T07:59:01.290Z');
INSERT INTO records VALUES('11111111-2222-4333-8444-555555555555','a203faed-af78-4113-83ad-5aeba165bd1d','cut','c4e89d68-6750-44eb-979a-f14321fd01ab','8a171563-039a-438d-b9bb-07e0a4b02121',0,1,'{"name":"Rough","data":{"media":[],"timeline":{"tracks":[]}},"content_hash":"a1a38a29bfdd8570d18c20f3e6950d8dd88df30b79369d7177e7c8b8e7874414","duration":0,"thumbnail":""}','2027-01-01T07:59:01.308Z','2027-01-01T07:59:01.308Z');
INSERT INTO records VALUES('8a6431ca-6f82-46f1-8e9b-6cfd543da654','a203faed-af78-4113-83ad-5aeba165bd1d','scriptDraft','5330150d-caf2-44a3-88a4-4b33af87fc73','8a171563-039a-438d-b9bb-07e0a4b02121',0,1,'{"content":"She counts the lamps.","blocks":[],"schema_version":1,"base_revision_id":""}','2027-01-01T07:59:01.319Z','2027-01-01T07:59:01.319Z');
CREATE TABLE media_assets (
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
INSERT INTO media_assets VALUES(1,'30c95cff-496d-4c3a-84b8-c185aabf0064','a203faed-af78-4113-83ad-5aeba165bd1d','8a171563-039a-438d-b9bb-07e0a4b02121','image','/images/a203faed-af78-4113-83ad-5aeba165bd1d/0a72024b-5dc1-4601-88ca-ed831ce6e09d.png','/images/a203faed-af78-4113-83ad-5aeba165bd1d/6419b4ca-c27b-4a3d-aecb-4a676781eb62.webp','lamp.png',70,1,1,NULL,0,0,'draft','concept','uploaded',NULL,NULL,'{}','2027-01-01T07:58:57.501Z');
CREATE TABLE media_tags (
    asset INTEGER NOT NULL REFERENCES media_assets (serial) ON DELETE CASCADE,
    tag TEXT NOT NULL COLLATE NOCASE,
    added INTEGER NOT NULL,
    PRIMARY KEY (asset, tag)
  );
INSERT INTO media_tags VALUES(1,'dusk',1);
INSERT INTO media_tags VALUES(1,'lamps',2);
CREATE TABLE removed_files (user_id TEXT NOT NULL, url TEXT NOT NULL);
CREATE TABLE media_links (
    owner_id TEXT NOT NULL REFERENCES records (id) ON DELETE CASCADE,
    field TEXT NOT NULL,
    position INTEGER NOT NULL,
    url TEXT NOT NULL,
    asset INTEGER REFERENCES media_assets (serial) ON DELETE CASCADE,
    entry TEXT,
    PRIMARY KEY (owner_id, field, position)
  ) WITHOUT ROWID;
INSERT INTO media_links VALUES('c4e89d68-6750-44eb-979a-f14321fd01ab','gallery_images',0,'/images/a203faed-af78-4113-83ad-5aeba165bd1d/0a72024b-5dc1-4601-88ca-ed831ce6e09d.png',1,NULL);
CREATE TABLE media_exports (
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
CREATE TABLE collection_items (
      collection_id TEXT NOT NULL REFERENCES records (id) ON DELETE CASCADE,
      asset INTEGER NOT NULL REFERENCES media_assets (serial) ON DELETE CASCADE,
      UNIQUE (collection_id, asset)
    );
INSERT INTO collection_items VALUES('b6d65ea5-aa07-47b1-a501-edf1c48a975e',1);
CREATE TABLE generations (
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
CREATE TABLE credit_entries (
      id INTEGER PRIMARY KEY AUTOINCREMENT,
      user_id TEXT NOT NULL REFERENCES users (id) ON DELETE CASCADE,
      kind TEXT NOT NULL CHECK (kind IN ('grant', 'hold', 'spend', 'return')),
      amount INTEGER NOT NULL,
      created_at TEXT NOT NULL
    );
INSERT INTO credit_entries VALUES(1,'a203faed-af78-4113-83ad-5aeba165bd1d','grant',20000000,'2027-01-01T07:59:01.325Z');
DELETE FROM sqlite_sequence;
INSERT INTO sqlite_sequence VALUES('media_assets',1);
INSERT INTO sqlite_sequence VALUES('credit_entries',1);
CREATE INDEX records_of_parent ON records (parent_id, kind, position);
CREATE INDEX records_of_universe ON records (universe_id, kind);
CREATE INDEX records_of_user ON records (user_id, kind, position);
CREATE INDEX records_by_change ON records (user_id, kind, updated_at);
CREATE INDEX universes_by_change ON records (universe_id, updated_at);
CREATE INDEX media_assets_by_place ON media_assets (user_id, universe_id, serial);
CREATE INDEX media_assets_by_parent ON media_assets (parent_id);
CREATE TRIGGER files_of_removed_assets AFTER DELETE ON media_assets BEGIN
    INSERT INTO removed_files VALUES (OLD.user_id, OLD.url);
    INSERT INTO removed_files SELECT OLD.user_id, OLD.thumbnail_url WHERE OLD.thumbnail_url IS NOT NULL;
  END;
CREATE INDEX media_links_of_owner ON media_links (owner_id, asset);
CREATE INDEX media_links_to_asset ON media_links (asset);
CREATE UNIQUE INDEX one_script_draft ON records (parent_id) WHERE kind = 'scriptDraft';
CREATE UNIQUE INDEX one_approved_script ON records (parent_id)
      WHERE kind = 'scriptRevision' AND data ->> 'status' = 'approved';
CREATE UNIQUE INDEX one_intent_per_beat ON records (parent_id, data ->> 'beat_id')
      WHERE kind = 'directingIntent';
CREATE UNIQUE INDEX one_approved_take ON records (parent_id, data ->> 'role')
      WHERE kind = 'shotMedia' AND data ->> 'status' = 'approved';
CREATE INDEX collection_items_by_asset ON collection_items (asset);
CREATE INDEX generations_by_time ON generations (user_id, created_at);
CREATE INDEX generations_by_request ON generations (user_id, request_id);
CREATE INDEX credit_entries_of_user ON credit_entries (user_id, amount);
CREATE VIEW linked_records AS SELECT *, CASE
      WHEN kind = 'scene' THEN (SELECT json_object('profile_image', ifnull(max(url) FILTER (WHERE field = 'profile_image'), ''),'profile_video', ifnull(max(url) FILTER (WHERE field = 'profile_video'), ''),'profile_audio', ifnull(max(url) FILTER (WHERE field = 'profile_audio'), ''),'reference_image', ifnull(max(url) FILTER (WHERE field = 'reference_image'), ''),'gallery_images', json_group_array(url) FILTER (WHERE field = 'gallery_images'),'gallery_videos', json_group_array(url) FILTER (WHERE field = 'gallery_videos'),'gallery_audios', json_group_array(url) FILTER (WHERE field = 'gallery_audios'),'gallery_3d', json_group_array(json(entry)) FILTER (WHERE field = 'gallery_3d'),'storyboard_urls', json_group_array(url) FILTER (WHERE field = 'storyboard_urls'),'storyboard_videos', json_group_array(url) FILTER (WHERE field = 'storyboard_videos')) FROM (
    SELECT field, url, entry FROM media_links WHERE owner_id = records.id ORDER BY field, position
  ))
      WHEN kind IN ('universe','character','place','item','movie','book') THEN (SELECT json_object('profile_image', ifnull(max(url) FILTER (WHERE field = 'profile_image'), ''),'profile_video', ifnull(max(url) FILTER (WHERE field = 'profile_video'), ''),'profile_audio', ifnull(max(url) FILTER (WHERE field = 'profile_audio'), ''),'reference_image', ifnull(max(url) FILTER (WHERE field = 'reference_image'), ''),'gallery_images', json_group_array(url) FILTER (WHERE field = 'gallery_images'),'gallery_videos', json_group_array(url) FILTER (WHERE field = 'gallery_videos'),'gallery_audios', json_group_array(url) FILTER (WHERE field = 'gallery_audios'),'gallery_3d', json_group_array(json(entry)) FILTER (WHERE field = 'gallery_3d')) FROM (
    SELECT field, url, entry FROM media_links WHERE owner_id = records.id ORDER BY field, position
  ))
    END AS linked FROM records;
CREATE VIEW shown_assets AS SELECT *,
    (SELECT json_group_array(tag ORDER BY added) FROM media_tags WHERE asset = serial) AS tags,
    (SELECT json_group_array(owner_id) FROM media_links WHERE asset = serial AND field IN ('profile_image', 'profile_video')) AS cover_for,
    (SELECT json_group_array(owner_id) FROM media_links WHERE asset = serial AND field IN ('reference_image')) AS reference_for
  FROM media_assets;
CREATE INDEX takes_of_asset ON records (data ->> 'media_asset_id') WHERE kind = 'take';
CREATE TRIGGER takes_of_removed_assets AFTER DELETE ON media_assets BEGIN
      DELETE FROM records WHERE kind = 'take' AND data ->> 'media_asset_id' = OLD.id;
    END;
COMMIT;
