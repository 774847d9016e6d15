/*
 * Builds the sections that a details sheet shows for an entity, from its facts, traits and visual
 * identity. Sections without content are left out, and those that the page supplies come last. A
 * separate builder makes the section of further actions, which a page can pass in as one of these
 * extras. Texts are translated while building, with English as the default.
 */
import { ArrowUpRight } from 'lucide-react'
import type { DetailsSection } from '@/frontend/components/ui/details-sheet'
import { text } from '@/frontend/lib/language/text'
import { englishTranslator, type StudioCopy } from '@/frontend/lib/language/translator'
import type { EntityRecords } from '@/frontend/lib/records/entity-records'
import type { ConnectedKind } from '@/frontend/lib/worlds/relationships/connected-entities'
import { buildFactRows, buildLookRows, type LookRow } from './entity-facts'
import { splitTraits } from './entity-overview-model'

/** All that the record tells beyond its lore, and what else the page knows. */
export function buildEntityDetailSections<Kind extends ConnectedKind>(
  kind: Kind,
  entity: EntityRecords[Kind],
  extraSections: readonly DetailsSection[] = [],
  copy: StudioCopy = englishTranslator,
): DetailsSection[] {
  const facts = buildFactRows(kind, entity, copy)
  // All traits share one row: `brave` and `kind` become "brave, kind". Without traits the joined
  // text is empty, which counts as false below and drops the section.
  const traits = splitTraits(entity.traits).join(', ')
  const looks = buildLookRows(entity.visual_identity, copy)
  // Only picks the English text; `copy` translates it where the section is built.
  const aboutWhom = kind === 'character' ? text('About them') : text('About it')
  // The order here is the order on the page. The ids matter beyond this function: the character
  // panels look up their texts by `facts`, `traits` and `look`, so renaming one would lose its
  // panel.
  return [
    ...(facts.length > 0 ? [{ id: 'facts', title: copy(aboutWhom), rows: facts }] : []),
    ...(traits
      ? [{ id: 'traits', title: copy('Traits'), rows: [{ label: copy('Described as'), value: traits }] }]
      : []),
    ...(looks.length > 0 ? [{ id: 'look', title: copy('Look'), node: <LookRowList rows={looks} /> }] : []),
    ...extraSections,
  ]
}

function LookRowList({ rows }: { rows: readonly LookRow[] }) {
  // The list has a fixed id, so it should stand only once in a document. Swatches are keyed by
  // position because the same colour may occur twice in a row, whereas the labels of the rows must
  // differ.
  return (
    <dl id="identity-list" className="flex flex-col gap-3">
      {rows.map(({ label, value, swatches }) => (
        <div key={label}>
          <dt className="text-ui-12 text-ink-2">{label}</dt>
          <dd className="mt-0.5 flex flex-wrap items-center gap-1.5 text-ui-13 wrap-anywhere">
            {swatches.map((colour, index) => (
              <span
                key={index}
                title={colour}
                style={{ backgroundColor: colour }}
                className="size-4.5 rounded-full border border-hairline"
              />
            ))}
            {value}
          </dd>
        </div>
      ))}
    </dl>
  )
}

/**
 * `label` and `hint` are shown as they are given, so the caller passes them already translated.
 */
interface MoreWaysEntry {
  label: string
  hint: string
  onClick: () => void
}

/** Further things to make of an entity. */
export function buildMoreWaysSection(
  entries: readonly (MoreWaysEntry | null | false | undefined)[],
  copy: StudioCopy = englishTranslator,
): DetailsSection | null {
  // Drops null, false and undefined, so that a caller can write an entry as `condition && {...}`.
  // Entries that remain keep their order.
  const ways = entries.filter((entry) => entry instanceof Object)
  // With nothing to offer there is no section at all. The caller has to leave out this null before
  // passing the result on, since `extraSections` takes only sections.
  if (ways.length === 0) return null
  return { id: 'more', title: copy('More ways to make'), node: <MoreWays ways={ways} /> }
}

function MoreWays({ ways }: { ways: readonly MoreWaysEntry[] }) {
  // Labels are the keys, so two entries must not share one. `type="button"` keeps a click from
  // submitting a form around the list.
  return (
    <ul id="more-ways" className="-mx-3 flex flex-col">
      {ways.map(({ label, hint, onClick }) => (
        <li key={label}>
          <button
            type="button"
            onClick={onClick}
            className="flex w-full items-center gap-3 rounded-control px-3 py-2 text-left transition-colors duration-150 hover:bg-ink/7 motion-reduce:transition-none"
          >
            <span className="min-w-0 flex-1">
              <span className="block text-ui-13 font-medium">{label}</span>
              <span className="block text-ui-12 text-ink-2">{hint}</span>
            </span>
            <ArrowUpRight aria-hidden className="size-4 shrink-0 text-ink-2" />
          </button>
        </li>
      ))}
    </ul>
  )
}
