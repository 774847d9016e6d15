/*
 * Asks for details that can be read from a record's name and lore, and lists them for the person
 * to accept one by one. The button starts the request through `useParamSuggestions`, whose answer
 * opens the panel below it. The panel keeps track of the accepted keys and hands the chosen
 * suggestions up, where they are merged into the params and passed to `onApply`. Nothing in the
 * params changes before that.
 */
import { Check, Sparkles, X } from 'lucide-react'
import { useRef, useState } from 'react'
import { ActionClusterButton } from '@/frontend/components/ui/action-cluster'
import { ChipButton } from '@/frontend/components/ui/chip'
import { Spinner } from '@/frontend/components/ui/spinner'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { toggled } from '@/frontend/lib/values/toggled'
import { entityForms } from '@/frontend/lib/worlds/entity-forms/all-forms'
import type { FormKind, ParamsState } from '@/frontend/lib/worlds/entity-forms/entity-form'
import {
  acceptSuggestions,
  type ParamSuggestion,
  suggestionPreview,
} from '@/frontend/lib/worlds/entity-forms/suggestions'
import {
  type DescribedSubject,
  useParamSuggestions,
} from '@/frontend/lib/worlds/entity-forms/use-param-suggestions'

/**
 * Whatever is left after `kind`, `state` and `onApply` is the described subject, which goes to the
 * hook as one object. A further prop of the component's own has to be taken out by name, or it
 * would end up in the subject.
 */
interface EntityParamSuggestionsProps<Kind extends FormKind> extends DescribedSubject {
  kind: Kind
  state: ParamsState<Kind>
  onApply: (changes: ParamsState<Kind>) => void
}

/** Lore of this length says too little. */
const shortestLore = 20

/** Reads details from the lore, and takes over those that the person accepts. */
export function EntityParamSuggestions<Kind extends FormKind>({
  kind,
  state,
  onApply,
  ...subject
}: EntityParamSuggestionsProps<Kind>) {
  const copy = useStudioCopy()
  const { isRunning, answer, ask, dismiss } = useParamSuggestions(kind, subject)
  const button = useRef<HTMLButtonElement>(null)
  const { hint, running } = entityForms[kind].suggestions
  // The lore must be longer than the limit, not equal to it, and is measured without the spaces
  // around it: 20 characters leave the button off, 21 turn it on. A blank name also keeps it off.
  const canAsk = subject.name.trim() !== '' && subject.description.trim().length > shortestLore

  // Runs after closing, skipping and applying alike. The button pressed in the panel goes away
  // with it, so the focus is put back on the one that opened it.
  const close = () => {
    dismiss()
    button.current?.focus()
  }
  return (
    <div className="flex flex-col gap-2 pb-1">
      <StudioButton
        ref={button}
        size="sm"
        className="self-start"
        disabled={!canAsk || isRunning}
        onClick={() => void ask()}
      >
        {isRunning ? <Spinner size="sm" /> : <Sparkles aria-hidden className="text-ravo" />}
        {copy(isRunning ? running : 'Suggest details from lore')}
      </StudioButton>
      {hint && <p className="text-ui-12 text-ink-2">{copy(hint)}</p>}
      {answer && (
        <SuggestedParams
          {...answer}
          kind={kind}
          onClose={close}
          onApply={(accepted) => {
            // Builds on `state` as it is at the last render, not as it was when the question was
            // asked, so changes made to the params in between are part of what is merged.
            onApply(acceptSuggestions(state, accepted))
            close()
          }}
        />
      )}
    </div>
  )
}

interface SuggestedParamsProps {
  kind: FormKind
  suggestions: readonly ParamSuggestion[]
  error?: string
  onClose: () => void
  onApply: (accepted: ParamSuggestion[]) => void
}

/**
 * An error and suggestions can show together, since the list depends only on having entries. The
 * note that nothing was found appears only without an error, so a failed request isn't taken for
 * an empty answer.
 */
function SuggestedParams({ kind, suggestions, error, onClose, onApply }: SuggestedParamsProps) {
  const copy = useStudioCopy()
  // Starts empty, so each suggestion has to be accepted on purpose. It lives as long as the panel
  // is mounted, and closing the panel forgets it.
  const [acceptedKeys, setAcceptedKeys] = useState<readonly string[]>([])
  // Filtered from the suggestions, so they are applied in the order of the list and not in that of
  // the clicks. Keys have to be unique, or one click would accept two rows.
  const accepted = suggestions.filter(({ key }) => acceptedKeys.includes(key))
  // Works from the latest keys rather than those of the render, so two toggles in quick succession
  // both count.
  const toggle = (key: string) => setAcceptedKeys((keys) => toggled(keys, key))

  // The button below counts what will be taken over: with two of five accepted it reads "Apply 2".
  // With none it stays disabled, and skipping is the way out.
  return (
    <section
      aria-label={copy('Suggested params')}
      className="mt-1 rounded-surface border border-hairline bg-ravo/6 p-3"
    >
      <header className="flex items-center justify-between gap-2">
        <h3 className="text-ui-13 font-medium">{copy('Suggested params')}</h3>
        <ActionClusterButton title={copy('Close')} onClick={onClose}>
          <X aria-hidden />
        </ActionClusterButton>
      </header>
      {error && (
        <p role="alert" className="mt-2 rounded-control bg-fault/10 px-3 py-2 text-ui-12 text-fault">
          {copy(error)}
        </p>
      )}
      {!error && suggestions.length === 0 && (
        <p role="status" className="mt-1 text-ui-12 text-ink-2">
          {copy(entityForms[kind].suggestions.none)}
        </p>
      )}
      {suggestions.length > 0 && (
        <>
          <ul className="mt-1 divide-y divide-hairline">
            {suggestions.map((suggestion) => (
              <li key={suggestion.key} className="flex items-start gap-3 py-2">
                <div className="min-w-0 flex-1 text-ui-12">
                  <p className="text-ink-2">{copy(suggestion.label)}</p>
                  <p className="wrap-break-word">{suggestionPreview(kind, suggestion, copy)}</p>
                </div>
                <Accept
                  name={copy(suggestion.label)}
                  isAccepted={acceptedKeys.includes(suggestion.key)}
                  onToggle={() => toggle(suggestion.key)}
                />
              </li>
            ))}
          </ul>
          <footer className="flex flex-wrap justify-end gap-2 pt-2">
            <StudioButton size="sm" variant="ghost" onClick={onClose}>
              {copy('Skip all')}
            </StudioButton>
            <StudioButton
              size="sm"
              variant="primary"
              disabled={accepted.length === 0}
              onClick={() => onApply(accepted)}
            >
              {accepted.length > 0 ? `${copy('Apply')} ${accepted.length}` : copy('Apply')}
            </StudioButton>
          </footer>
        </>
      )}
    </section>
  )
}

/**
 * The visible word is the same in many rows, so the accessible name adds which detail it belongs
 * to, as in "Accept: Age". It begins with the visible word, so voice control can still find the
 * button by what it shows.
 */
function Accept({ name, isAccepted, onToggle }: { name: string; isAccepted: boolean; onToggle: () => void }) {
  const copy = useStudioCopy()
  const words = copy(isAccepted ? 'Accepted' : 'Accept')
  return (
    <ChipButton
      selected={isAccepted}
      aria-label={`${words}: ${name}`}
      label={
        <>
          {isAccepted && <Check aria-hidden />}
          {words}
        </>
      }
      onClick={onToggle}
    />
  )
}
