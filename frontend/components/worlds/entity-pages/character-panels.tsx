/*
 * Dresses the detail sections of a character as panels with a title, a description and an icon.
 * The general section builder decides which sections exist and in what order; here each one is
 * matched by its id and extended. The facts are treated further: they start open and are laid out
 * as a grid instead of plain rows.
 */
import { Film, Fingerprint, Mic, Palette, Smile, UsersRound } from 'lucide-react'
import type { ReactNode } from 'react'
import type { DetailsSection } from '@/frontend/components/ui/details-sheet'
import { text } from '@/frontend/lib/language/text'
import type { StudioCopy } from '@/frontend/lib/language/translator'
import type { Character } from '@/frontend/lib/records/entity-records'
import { buildEntityDetailSections } from './entity-detail-sections'
import { buildFactRows, type FactRow } from './entity-facts'

interface Panel {
  title: string
  description: string
  icon: ReactNode
}

/** A character's details are many: each section folds, and says what it holds. All texts are English. */
const panels: Record<string, Panel | undefined> = {
  facts: {
    title: text('Identity'),
    description: text('The essentials of who they are.'),
    icon: <Fingerprint aria-hidden />,
  },
  traits: {
    title: text('Personality'),
    description: text('Traits that shape their behavior.'),
    icon: <Smile aria-hidden />,
  },
  look: {
    title: text('Appearance'),
    description: text('Visual details and recognizable features.'),
    icon: <Palette aria-hidden />,
  },
  connections: {
    title: text('Relationships'),
    description: text('People, places, and things connected to this character.'),
    icon: <UsersRound aria-hidden />,
  },
  voice: {
    title: text('Voice'),
    description: text('Listen to or change how this character sounds.'),
    icon: <Mic aria-hidden />,
  },
  more: {
    title: text('More ways to make'),
    description: text('Create something with this character.'),
    icon: <Film aria-hidden />,
  },
}

/**
 * The result has as many sections as the builder returns, in the same order. `extraSections` pass
 * through the same matching, so an extra with the id `voice` gets the texts and icon of that
 * panel.
 */
export function characterDetailPanels(
  character: Character,
  extraSections: readonly DetailsSection[],
  copy: StudioCopy,
): DetailsSection[] {
  return buildEntityDetailSections('character', character, extraSections, copy).map((section) => {
    // The keys of `panels` must equal the section ids. An id without an entry gives undefined, and
    // that section stays as it was built.
    const panel = panels[section.id]
    // The panel is spread after the section, so its texts win: the `facts` section arrives as
    // "About them" and leaves as "Identity". Its English texts are translated last, over both
    // spreads.
    const shown = panel
      ? { ...section, ...panel, title: copy(panel.title), description: copy(panel.description) }
      : section
    if (section.id !== 'facts') return shown
    const rows = buildFactRows('character', character, copy)
    // `rows` has to be unset because the spread brought in the builder's own rows, and the facts
    // would otherwise be handed on twice, as rows and as a node.
    return { ...shown, defaultOpen: true, rows: undefined, node: <FactGrid rows={rows} /> }
  })
}

/** Short facts stand side by side. */
function FactGrid({ rows }: { rows: readonly FactRow[] }) {
  // A long fact takes both columns, a short one takes half. Labels serve as keys, so no two rows
  // may share one.
  return (
    <dl className="grid grid-cols-2 gap-x-4 gap-y-3">
      {rows.map(({ label, value, isLong }) => (
        <div key={label} className={isLong ? 'col-span-2' : undefined}>
          <dt className="text-ui-12 text-ink-2">{label}</dt>
          <dd className="mt-0.5 text-ui-13 text-pretty wrap-anywhere">{value}</dd>
        </div>
      ))}
    </dl>
  )
}
