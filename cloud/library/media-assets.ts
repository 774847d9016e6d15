/*
 * Answers requests on stored media: lists, counts, searches, tags, and changes to a single asset.
 * Routes on one asset look it up in the caller's store before they do anything else. Those built
 * by change then apply one step and answer with the detail of the asset which that step returns.
 * Lists, tag lists and counts by place first settle whether an entity or a universe is meant.
 */
import { changeAsset, restoreAsset, tagAsset, untagAsset } from '../media/asset-changes'
import { assetDetail } from '../media/asset-detail'
import { type AssetPlace, countAssets, listAssets, tagsOfAssets } from '../media/asset-lists'
import { assetWithOwner, relatedAssets, searchAssets } from '../media/asset-search'
import { checkEntity, coverField, findEntity, setEntityMedium } from '../media/entity-media'
import { findAssetByUrl, requireAsset, type StoredAsset } from '../media/stored-assets'
import { Refusal } from '../records/refusal'
import { sentWholeNumber } from '../records/sent-values'
import { expectSeen } from '../requests/expect-seen'
import type { Call, Route, RouteGroup } from '../requests/family'

const asset = '/media/:asset'

/** Stored files as people look for them, mark them and use them. */
export const mediaAssets: RouteGroup = {
  routes: [
    { method: 'GET', path: '/media', run: listPage },
    {
      method: 'GET',
      path: '/media/tags',
      run: (call) => ({ tags: tagsOfAssets(call.store, placeOf(call), call.query.type) }),
    },
    { method: 'GET', path: '/media/counts', run: (call) => countAssets(call.store, placeOf(call)) },
    { method: 'POST', path: '/media/resolve', run: resolve },
    {
      method: 'GET',
      path: '/universes/:universe/media/search',
      run: ({ store, record, query }) => searchAssets(store, record.id, query.q ?? '', limitOf(query, 60)),
    },
    { method: 'GET', path: '/universes/:universe/tags', run: usedTags },

    { method: 'GET', path: asset, run: (call) => assetDetail(call.store, named(call)) },
    change('PATCH', '', (call, file) => {
      // Has to come before the change: a caller whose copy is out of date is answered with 409 and
      // the present record, and nothing is written.
      expectSeen(call, () => assetDetail(call.store, file))
      return changeAsset(call.store, file, call.body)
    }),
    change('POST', '/favorite', ({ store }, file) => changeAsset(store, file, { favorite: true })),
    change('DELETE', '/favorite', ({ store }, file) => changeAsset(store, file, { favorite: false })),
    change('POST', '/approve', ({ store }, file) => changeAsset(store, file, { status: 'approved' })),
    change('POST', '/archive', ({ store }, file) => changeAsset(store, file, { status: 'archived' })),
    change('POST', '/unarchive', ({ store }, file) => restoreAsset(store, file)),
    ...placing('/cover', ({ summary }) => coverField(summary.type)),
    ...placing('/reference-image', () => 'reference_image'),

    { method: 'GET', path: `${asset}/tags`, run: (call) => ({ tags: named(call).summary.tags }) },
    {
      method: 'POST',
      path: `${asset}/tags`,
      run: (call) => ({ tags: tagAsset(call.store, named(call), call.body.tags) }),
    },
    {
      method: 'DELETE',
      path: `${asset}/tags/:tag`,
      run: (call) => ({ tags: untagAsset(call.store, named(call), call.params.tag ?? '') }),
    },
    {
      method: 'GET',
      path: `${asset}/related`,
      run: (call) => ({ items: relatedAssets(call.store, named(call), limitOf(call.query, 12)) }),
    },
  ],
}

const named = ({ store, params }: Call) => requireAsset(store, params.asset)

/** A change of one asset, answered with how it now stands. */
function change(
  method: Route['method'],
  path: string,
  apply: (call: Call, file: StoredAsset) => StoredAsset,
): Route {
  // The asset is looked up before apply runs, so an unknown one never reaches the change. What
  // apply returns is what the answer shows, so it must return the asset as it stands after the
  // change.
  return { method, path: asset + path, run: (call) => assetDetail(call.store, apply(call, named(call))) }
}

const entityOf = ({ store, body }: Call) => findEntity(store, body.entity_type, body.entity_id)

/** Makes an asset the medium of one of an entity's fields, or takes it from there. */
function placing(path: string, fieldFor: (file: StoredAsset) => string): Route[] {
  // One path gives two routes, POST to set and DELETE to clear. The field is worked out from the
  // file itself, so a cover can go to a different field for each type of medium.
  return [
    change('POST', path, (call, file) => {
      setEntityMedium(call.store, entityOf(call), file, fieldFor(file))
      // Looked up once more, because the file in hand was read before the entity changed.
      return named(call)
    }),
    change('DELETE', path, (call, file) => {
      const [entity, field] = [entityOf(call), fieldFor(file)]
      // Clears the field only while it holds this very file. If another medium has taken the place
      // since, it stays, and the request still succeeds.
      if (entity.fields[field] === file.url) call.store.change(entity, { [field]: '' })
      return named(call)
    }),
  ]
}

function listPage(call: Call) {
  const { store, query } = call
  const { type, status, role, sort, cursor } = query
  const place = placeOf(call)
  const { assets, next_cursor } = listAssets(store, place, {
    type,
    status,
    role,
    cursor,
    favorite: query.favorite === 'true',
    tags: query.tags?.split(',').filter(Boolean),
    newestFirst: sort === 'newest',
    limit: limitOf(query, 30),
  })
  // Within one entity the owner is already known, so the summary and name are enough. Across a
  // universe each file is given together with its owner.
  return {
    assets: assets.map((file) =>
      'entityId' in place ? { ...file.summary, name: file.name } : assetWithOwner(store, file),
    ),
    next_cursor,
  }
}

function placeOf({ store, query }: Call): AssetPlace {
  const { entity_type: type = '', entity_id: entityId = '', universe_id: universeId } = query
  // An entity goes before a universe when both are sent. One half of the pair is enough to choose
  // this branch, and the other half is then checked as an empty text instead of falling back to
  // the universe.
  if (type || entityId) {
    checkEntity(store, type, entityId)
    return { entityId }
  }
  if (!universeId) throw new Refusal(400, 'Say whose media to list.')
  checkEntity(store, 'universe', universeId)
  return { universeId }
}

/** Answers under the very texts that were sent. */
function resolve({ store, body }: Call) {
  // Entries that are not text are dropped, and a body without a list resolves to nothing; neither
  // is an error.
  const urls = Array.isArray(body.urls) ? body.urls.filter((url) => typeof url === 'string') : []
  const found = urls.map((url) => [url, findAssetByUrl(store, url)?.summary] as const)
  // Addresses without a file are left out instead of being given as null. An address sent twice
  // appears once, since the texts are the keys.
  return { resolved: Object.fromEntries(found.filter(([, summary]) => summary)) }
}

function usedTags({ store, record, query }: Call) {
  // The prefix has to stand at position 1 of the tag, whatever the case of its ASCII letters.
  // Unlike LIKE, instr takes % and _ literally, and an empty prefix matches every tag. The most
  // used tags come first, and equal counts are ordered by name.
  const rows = store.database
    .sql(
      `SELECT tag AS name, count(*) AS usage_count FROM media_tags JOIN media_assets ON serial = asset
       WHERE user_id = ? AND universe_id = ? AND instr(lower(tag), lower(?)) = 1
       GROUP BY tag ORDER BY usage_count DESC, tag`,
    )
    .all(store.userId, record.id, query.prefix ?? '')
  return { tags: rows }
}

const largestPage = 200

/**
 * Routes differ in their usual page, 30 for lists, 60 for search and 12 for related files, but
 * share one largest page.
 */
const limitOf = ({ limit }: Call['query'], usual: number) => sentWholeNumber(limit, usual, largestPage)
