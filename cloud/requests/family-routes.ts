/*
 * Turns the description of one kind of record into routes that list, create, read, change and
 * remove it. A write goes from the sent fields through the checks, the `before` hook, the store
 * and the `after` hook, and is then read again for the answer. The parent or the record itself
 * comes from `call.record`, which was found from the path. The handlers keep no state of their own
 * between calls.
 */
import { Refusal } from '../records/refusal'
import type { Fields, StoredRecord } from '../records/store'
import { expectSeen } from './expect-seen'
import { shownRecord, type Call, type Family, type Route } from './family'
import { acceptedFields, newRecordFields } from './sent-fields'

/** All routes of a family: the five that every family has, and its own. */
export function familyRoutes(family: Family<Fields>): Route[] {
  const listPaths = [family.path].flat()
  const recordPaths = family.recordPath ?? listPaths.map((path) => `${path}/:${family.kind}`)
  const { kind, answer, before, after } = family

  // `form` falls back to the family's own `show`, and without that to `shownRecord`. The place is
  // added last, so it wins over a field of the same name.
  const show = (record: StoredRecord, call: Call, form = family.show): Fields => {
    const shown = form?.(record, call) ?? shownRecord(record)
    return family.orderField ? { ...shown, [family.orderField]: record.position } : shown
  }

  const routes: Record<NonNullable<Family<Fields>['offers']>[number], Route> = {
    list: {
      method: 'GET',
      path: listPaths,
      answer,
      run(call) {
        // When nothing would alter the records on their way out, the store delivers the list as
        // finished JSON text. The type must then be set by hand, as a bare string would not go out
        // as JSON.
        if (hasParent(listPaths) && isShownAsStored(family)) {
          call.reply.type('application/json; charset=utf-8')
          return call.store.childrenAsJson(kind, call.record)
        }
        const records = hasParent(listPaths) ? call.store.children(kind, call.record) : call.store.all(kind)
        const list = records.map((record) => show(record, call, family.showInList ?? family.show))
        return family.listMember ? { [family.listMember]: list } : list
      },
    },
    create: {
      method: 'POST',
      path: listPaths,
      answer,
      run(call) {
        // A new record comes last. Forms send place 0 whatever stands there.
        const { fields } = splitPosition(newRecordFields(call.body, family), family)
        const record = call.store.create(kind, before?.create?.(fields, call) ?? fields, {
          parent: hasParent(listPaths) ? call.record : undefined,
        })
        after?.create?.(record, call)
        call.reply.code(201)
        return show(current(record, call), call)
      },
    },
    read: { method: 'GET', path: recordPaths, answer, run: (call) => show(call.record, call) },
    change: {
      method: ['PUT', 'PATCH'],
      path: recordPaths,
      answer,
      run(call) {
        // `previous` is the record as the path lookup found it; the `after` hook gets it to
        // compare with the changed one.
        const previous = call.record
        // The record was found before this transaction began.
        expectSeen(call, () => show(current(previous, call), call))
        // Comes after the check for a stale state, so an outdated change is refused before its
        // fields are looked at.
        const { position, fields } = splitPosition(acceptedFields(call.body, family), family)
        const stored = before?.change?.(fields, previous, call) ?? fields
        const record = call.store.change(previous, stored, position)
        after?.change?.(record, previous, call)
        return show(current(record, call), call)
      },
    },
    remove: {
      method: 'DELETE',
      path: recordPaths,
      answer,
      run(call) {
        const { record } = call
        // This hook still finds the record and what lies below it in the store; the `after` hook
        // gets only the object in hand. Returning nothing leads to a 204.
        before?.remove?.(record, call)
        call.store.remove(record)
        after?.remove?.(record, call)
      },
    },
  }
  const offered = family.offers ?? (['list', 'create', 'read', 'change', 'remove'] as const)
  return [...offered.map((name) => routes[name]), ...(family.routes ?? [])]
}

/**
 * Tells a list below a parent from one at the top: `/universes/:universe/characters` has a
 * parameter, `/universes` has none.
 */
const hasParent = (listPaths: string[]) => listPaths.some((path) => path.includes('/:'))

const isShownAsStored = ({ show, showInList, orderField, listMember, answer }: Family<Fields>) =>
  !(show || showInList || orderField || listMember || answer === 'envelope')

/** Hooks may have changed the record further. */
const current = (record: StoredRecord, call: Call) => call.store.find(record.kind, record.id) ?? record

/**
 * Takes the place out of the fields, so that it is stored as the record's position and not as a
 * field. 2.7 becomes 2, null counts as not sent, and the text "3" is refused, as are numbers
 * beyond the safe integers.
 */
function splitPosition(
  fields: Fields,
  { orderField }: Family<Fields>,
): { fields: Fields; position?: number } {
  if (!orderField || !Object.hasOwn(fields, orderField)) return { fields }
  const { [orderField]: place, ...others } = fields
  if (place === null) return { fields: others }
  const position = Math.trunc(typeof place === 'number' ? place : Number.NaN)
  if (!Number.isSafeInteger(position)) throw new Refusal(400, `“${orderField}” must be a number.`)
  return { fields: others, position }
}
