/*
 * Switches items of a composition between a pinned take and the approved one. changeItems folds
 * the operations over the record, and bindTake checks each against the item's revision before it
 * hands new sections to editComposition. A refusal at any operation ends the fold.
 */
import { Refusal } from '@/cloud/records/refusal'
import type { Fields, Store, StoredRecord } from '@/cloud/records/store'
import { sentRecords } from '@/cloud/requests/sent-fields'
import { text } from '@/frontend/lib/language/text'
import { resolveItems } from './resolve-items'
import {
  compositionIn,
  editComposition,
  itemsOf,
  type PinnedTake,
  type StoredItem,
} from './stored-composition'

/** Carries out what was sent, whole or not at all. */
export function changeItems(composition: StoredRecord, operations: unknown, store: Store): StoredRecord {
  const sent = sentRecords(operations, 'Send the changes as a list.')
  if (sent.length === 0) throw new Refusal(400, 'Send at least one change.')
  // Each operation works on the record the last one returned. Two changes to an item at revision 1
  // must therefore expect 1 and then 2.
  return sent.reduce((current, operation) => bindTake(current, operation, store), composition)
}

function bindTake(record: StoredRecord, operation: Fields, store: Store): StoredRecord {
  const { op, node_id: itemId, expected_node_revision: expected, binding_mode: mode } = operation
  if (op !== 'set_take_binding' || (mode !== 'pinned' && mode !== 'follow_approved')) {
    throw new Refusal(422, 'The composition can’t be changed in this way.', { error: 'unknown_operation' })
  }
  const composition = compositionIn(record)
  const item = itemsOf(composition).find(({ id }) => id === itemId)
  if (!item)
    throw new Refusal(404, text('This item is no longer in the composition.'), { error: 'node_not_found' })
  // The comparison is strict, so a revision that is absent or sent as text is a conflict too.
  if (item.revision !== expected) {
    const message = text('This item was changed elsewhere. Look at it again.')
    throw new Refusal(409, message, { error: 'node_revision_conflict', current_revision: item.revision })
  }
  // Takes the old pin off in both modes. An item without `pinned` counts as following the approved
  // take.
  const { pinned: _before, ...free } = item
  const bound: StoredItem = {
    ...free,
    revision: item.revision + 1,
    ...(mode === 'pinned' && { pinned: currentTake(record, item, store) }),
  }
  // Matches by identity, which relies on itemsOf handing out the very objects that the sections
  // hold.
  const sections = composition.sections.map((section) => ({
    ...section,
    items: section.items.map((other) => (other === item ? bound : other)),
  }))
  return editComposition(record, { sections }, store)
}

function currentTake(record: StoredRecord, item: StoredItem, store: Store): PinnedTake {
  const { media_asset_id: asset, shot_media_id: take } =
    resolveItems(compositionIn(record), store).find((resolved) => resolved.item.id === item.id)?.resolution ??
    {}
  if (!asset || !take) {
    throw new Refusal(409, text('Nothing is approved yet to pin.'), { error: 'no_approved_take' })
  }
  return { take_id: take, asset_id: asset }
}
