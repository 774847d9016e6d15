/*
 * Searches the named filming techniques and opens the chosen one below the results. The typed text
 * goes straight into the query, whose results become rows; pressing a row stores its technique,
 * and the panel for applying it then appears. Search and choice are separate states, so a new
 * search doesn't close the open panel.
 */
import { Check } from 'lucide-react'
import { useState } from 'react'
import { Input } from '@/frontend/components/ui/input'
import { ReadList } from '@/frontend/components/ui/read-list'
import { StatusDot } from '@/frontend/components/ui/status-dot'
import type { StoryboardAddress } from '@/frontend/lib/films/shots/direct-shot-addresses'
import { wordsOfKey } from '@/frontend/lib/films/shots/key-words'
import type { Shot } from '@/frontend/lib/films/shots/shot'
import type { CinematicTechnique } from '@/frontend/lib/films/shots/shot-details'
import { techniqueApplicationLayer } from '@/frontend/lib/films/shots/technique-preview'
import { useCinematicTechniques } from '@/frontend/lib/films/shots/use-cinematic-techniques'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { EntityReferenceCandidate } from '@/frontend/lib/making/generations/entity-references'
import { cn } from '@/frontend/lib/styling/cn'
import { ChosenTechnique } from './chosen-technique'

interface TechniquesSectionProps extends StoryboardAddress {
  shot: Shot
  /** What the shot shows. */
  references: readonly EntityReferenceCandidate[]
}

/** Named ways of filming, to lay over a shot. */
export function TechniquesSection({ shot, references, ...address }: TechniquesSectionProps) {
  const copy = useStudioCopy()
  // Passed on as typed, so each change of the text asks the techniques hook anew.
  const [query, setQuery] = useState('')
  const techniques = useCinematicTechniques(address.universeId, address.projectId, query)
  // Holds the whole technique, not just its slug, so the panel can still be drawn when the list no
  // longer has it. Choose one, then search for something else: its row goes and its panel stays.
  // Rows are matched by slug, because a later read may bring the same technique as another object.
  // The panel's key joins shot and slug, so a change of either starts it afresh.
  const [chosen, choose] = useState<CinematicTechnique>()
  return (
    <>
      <Input
        type="search"
        value={query}
        onChange={(event) => setQuery(event.target.value)}
        placeholder={copy('Search low angle, dolly zoom, match cut')}
        aria-label={copy('Search techniques')}
      />
      <ReadList query={techniques} room="lines" empty={copy('No technique matches.')}>
        <ul className="-mx-1 max-h-72 overflow-y-auto overscroll-contain px-1">
          {techniques.data?.map((technique) => (
            <li key={technique.slug}>
              <TechniqueRow
                technique={technique}
                isChosen={technique.slug === chosen?.slug}
                onChoose={() => choose(technique)}
              />
            </li>
          ))}
        </ul>
      </ReadList>
      {chosen && (
        <ChosenTechnique
          key={`${shot.id}/${chosen.slug}`}
          {...address}
          shot={shot}
          references={references}
          technique={chosen}
        />
      )}
    </>
  )
}

/**
 * One result as a pressed or unpressed button. Pressing the chosen row again chooses the same
 * technique once more and doesn't clear it. A technique that applies to the composition shows a
 * notice where the others show their kind, so the need is seen before choosing.
 */
function TechniqueRow({
  technique,
  isChosen,
  onChoose,
}: {
  technique: CinematicTechnique
  isChosen: boolean
  onChoose: () => void
}) {
  const copy = useStudioCopy()
  return (
    <button
      type="button"
      aria-pressed={isChosen}
      onClick={onChoose}
      className={cn(
        'flex w-full flex-col gap-0.5 rounded-control px-2.5 py-2 text-left hover:bg-ink/7',
        isChosen && 'bg-ink/10',
      )}
    >
      <span className="flex w-full items-baseline justify-between gap-3">
        <span className="flex flex-1 items-center gap-1.5 text-ui-13 font-medium">
          {technique.name}
          {isChosen && <Check aria-hidden className="size-3.5" />}
        </span>
        {techniqueApplicationLayer(technique) === 'composition' ? (
          <StatusDot tone="attention" label={copy('Needs Composition')} />
        ) : (
          <span className="text-ui-12 text-ink-2">{wordsOfKey(technique.kind)}</span>
        )}
      </span>
      <span className="line-clamp-2 text-ui-12 text-ink-2">{technique.definition}</span>
    </button>
  )
}
