/*
 * Shows styles and effects as picture cards and turns clicks into a new text value.
 * `VisualChoiceCards` draws a group and knows nothing of how many may be chosen: it asks
 * `selected` about each card and reports clicks through `onToggle`. `VisualStylePicker` uses it
 * for a single value, `VisualEffectsPicker` for a list with commas. The value belongs to the
 * caller, so a card is marked only once the changed value comes back as a prop.
 */
import { useId, useState } from 'react'
import { Image } from '@/frontend/components/media/tiles/image'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { PictureChoice } from '@/frontend/lib/making/prompts/choices'
import { readCommaList, toggleCommaListValue } from '@/frontend/lib/making/prompts/comma-list'
import {
  MORE_VISUAL_STYLE_CARDS,
  VISUAL_EFFECT_CARDS,
  VISUAL_STYLE_CARDS,
} from '@/frontend/lib/making/prompts/visual-cards'
import { cn } from '@/frontend/lib/styling/cn'
import { ChoiceCard } from './choice-card'

interface VisualChoiceCardsProps {
  /** Names the group for assistive technology. */
  label: string
  choices: readonly PictureChoice[]
  /**
   * A question rather than a value, so the same cards serve one choice or several.
   */
  selected: (value: string) => boolean
  /**
   * Gets the value of the clicked card, selected or not; the caller decides whether that adds,
   * replaces or removes.
   */
  onToggle: (value: string) => void
  className?: string
}

/** Looks of a picture, each shown on the same scene. */
export function VisualChoiceCards({ label, choices, selected, onToggle, className }: VisualChoiceCardsProps) {
  return (
    <div role="group" aria-label={label} className={cn('grid grid-cols-1 gap-2 sm:grid-cols-2', className)}>
      {choices.map((choice) => (
        <ChoiceCard
          key={choice.value}
          choice={choice}
          selected={selected(choice.value)}
          marksPicture
          preview={
            <span className="relative block aspect-2/1 w-full bg-ink/8">
              <Image fill src={choice.image} style={{ objectFit: 'cover' }} />
            </span>
          }
          onClick={() => onToggle(choice.value)}
        />
      ))}
    </div>
  )
}

interface VisualPickerProps {
  value: string
  onChange: (value: string) => void
}

/**
 * Typed words should still mark their card, so case and outer spaces don't count: " Film Noir"
 * matches "film noir". Two empty texts are the same as well.
 */
const isSame = (one: string, other: string) => one.trim().toLowerCase() === other.trim().toLowerCase()

/** One style, or none. */
export function VisualStylePicker({ value, onChange }: VisualPickerProps) {
  const copy = useStudioCopy()
  // The element with this id is drawn even while the further styles are hidden, so the button's
  // `aria-controls` has something to point at.
  const moreId = useId()
  const [isExpanded, setExpanded] = useState(false)
  // A chosen style among the further ones keeps them open and takes the button away, as folding
  // them would hide the selection.
  const holdsChoice = MORE_VISUAL_STYLE_CARDS.some((card) => isSame(card.value, value))
  // If such a style was there from the start and is cleared, `isExpanded` is still false and the
  // section folds. If the person had opened it first, it stays open.
  const showsMore = isExpanded || holdsChoice
  const cards = {
    selected: (style: string) => isSame(style, value),
    // Clicking the chosen style again gives an empty value, which stands for none. Another style
    // replaces the old one.
    onToggle: (style: string) => onChange(isSame(style, value) ? '' : style),
    className: 'xl:grid-cols-3',
  }
  return (
    <div className="flex flex-col gap-2">
      <VisualChoiceCards label={copy('Visual style')} choices={VISUAL_STYLE_CARDS} {...cards} />
      <div id={moreId}>
        {showsMore && (
          <VisualChoiceCards
            label={copy('More visual styles')}
            choices={MORE_VISUAL_STYLE_CARDS}
            {...cards}
          />
        )}
      </div>
      {!holdsChoice && (
        <StudioButton
          variant="ghost"
          size="sm"
          aria-expanded={showsMore}
          aria-controls={moreId}
          onClick={() => setExpanded(!isExpanded)}
          className="self-start"
        >
          {showsMore
            ? copy('Show fewer styles')
            : copy('Explore {0} more styles', MORE_VISUAL_STYLE_CARDS.length)}
        </StudioButton>
      )}
    </div>
  )
}

/** Any number of effects, kept as a list with commas beside those that were typed. */
export function VisualEffectsPicker({ value, onChange }: VisualPickerProps) {
  const copy = useStudioCopy()
  // Read only to mark the cards. Toggling starts from the whole `value`, so effects that were
  // typed and have no card are passed along too.
  const effects = readCommaList(value)
  return (
    <VisualChoiceCards
      label={copy('Visual effects; select any combination')}
      choices={VISUAL_EFFECT_CARDS}
      selected={(effect) => effects.some((typed) => isSame(typed, effect))}
      onToggle={(effect) => onChange(toggleCommaListValue(value, effect))}
    />
  )
}
