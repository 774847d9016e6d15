/*
 * Offers the direction of a video prompt at two levels: cards that pick a camera feel or a shot
 * pattern, and text fields grouped by theme that write the finer details. Neither level keeps
 * state of its own. What is chosen is read from `prompt` at each render, and an edit hands a whole
 * new prompt to `onChange`, so the caller has to pass that prompt back for the edit to show. Both
 * levels use the same titled grid for their contents.
 */
import { ArrowRight, Check, Focus } from 'lucide-react'
import type { ComponentProps, ReactNode } from 'react'
import { pressableCardClass } from '@/frontend/components/ui/card'
import { Tooltip } from '@/frontend/components/ui/tooltip'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { CAMERA_FEEL_OPTIONS } from '@/frontend/lib/making/prompts/camera-movements'
import { SHOT_PATTERN_PRESETS } from '@/frontend/lib/making/prompts/presets/shot-patterns'
import { applyShotPatternPreset, shotPatternOf } from '@/frontend/lib/making/prompts/shot-pattern'
import type { StructuredVideoPrompt } from '@/frontend/lib/making/prompts/structured-prompts'
import { VIDEO_PROMPT_FIELDS } from '@/frontend/lib/making/prompts/video-fields'
import { cn } from '@/frontend/lib/styling/cn'
import { PromptFieldList } from './prompt-field-list'

interface AdvancedDirectionFieldsProps {
  prompt: StructuredVideoPrompt
  /**
   * Receives the complete prompt, not just the changed part, so handlers start from a copy of
   * `prompt`.
   */
  onChange: (prompt: StructuredVideoPrompt) => void
  /** `basic` chooses among whole ways to shoot; `advanced` writes their details. */
  mode?: 'basic' | 'advanced'
}

/** A director's say in a clip. */
export function AdvancedDirectionFields({ mode = 'basic', ...props }: AdvancedDirectionFieldsProps) {
  return mode === 'basic' ? <ShotChoices {...props} /> : <ShotNotes {...props} />
}

/**
 * Indexed by the `value` of each camera feel option. An option without an entry here would leave
 * `Icon` undefined, which React cannot render.
 */
const feelIcons = { settle: Focus, kinetic: ArrowRight }

function ShotChoices({ prompt, onChange }: AdvancedDirectionFieldsProps) {
  const copy = useStudioCopy()
  // The pattern is worked out from the prompt's fields and not remembered as a clicked id, so the
  // marked card depends on what the prompt holds now.
  const pattern = shotPatternOf(prompt)
  return (
    <>
      <Group
        title={copy('Camera feel')}
        description={copy('Optional overall behavior. Choose the exact move in Movement.')}
        className="sm:grid-cols-2"
      >
        {CAMERA_FEEL_OPTIONS.map(({ value, label, description }) => {
          const Icon = feelIcons[value]
          // Lets a card work as a toggle. With `settle` stored, clicking `settle` again sets
          // `cameraMode` to undefined, while clicking `kinetic` replaces it; at most one feel is
          // marked at a time.
          const isChosen = prompt.cameraMode === value
          return (
            <Choice
              key={value}
              icon={<Icon aria-hidden />}
              label={copy(label)}
              description={copy(description)}
              isChosen={isChosen}
              onClick={() => onChange({ ...prompt, cameraMode: isChosen ? undefined : value })}
            />
          )
        })}
      </Group>
      <Group
        title={copy('Shot pattern')}
        name={copy('Shot pattern presets')}
        description={copy(
          'A preset fills several direction fields. You can fine tune them in Advanced direction.',
        )}
        className="sm:grid-cols-3"
      >
        {SHOT_PATTERN_PRESETS.map(({ id, label, description, tooltip }) => (
          <Tooltip key={id} label={copy(tooltip)}>
            <Choice
              label={copy(label)}
              description={copy(description)}
              isChosen={id === pattern}
              onClick={() => onChange(applyShotPatternPreset(prompt, id))}
            />
          </Tooltip>
        ))}
      </Group>
    </>
  )
}

/**
 * Titles and descriptions are translated only when drawn. `as const` keeps the names as literal
 * types, so they can be checked against the prompt's text fields. In the group of three, the first
 * two fields share a row on wider screens and the last spans both columns.
 */
const noteGroups = [
  {
    title: text('Staging'),
    description: text('Place the camera and define the opening image.'),
    names: ['locationMap', 'firstFrame'],
    className: 'sm:grid-cols-2',
  },
  {
    title: text('Action & timing'),
    description: text('Set the sequence of beats and the performance.'),
    names: ['formatMode', 'actionTiming', 'acting'],
    className: 'sm:grid-cols-2 sm:[&>:last-child]:col-span-2',
  },
  {
    title: text('Continuity & style'),
    description: text('Keep visual details consistent across the shot.'),
    names: ['positiveLocks', 'stylePrefix'],
    className: '',
  },
] as const

/**
 * Draws the groups in table order and leaves the fields to `PromptFieldList`, which returns whole
 * prompts just as `onChange` expects. The key is the title before translation, so switching
 * language keeps the same inputs mounted, along with their focus.
 */
function ShotNotes({ prompt, onChange }: AdvancedDirectionFieldsProps) {
  const copy = useStudioCopy()
  return noteGroups.map(({ title, description, names, className }) => (
    <Group
      key={title}
      title={copy(title)}
      description={copy(description)}
      // Descriptions differ in length; the fields of a row stand in line all the same.
      className={cn('gap-4 [&>*]:justify-between', className)}
    >
      <PromptFieldList fields={VIDEO_PROMPT_FIELDS} names={names} prompt={prompt} onChange={onChange} />
    </Group>
  ))
}

/**
 * `name` is what assistive technology announces for the set of controls, and falls back to the
 * visible title. The presets are headed "Shot pattern" but announced as "Shot pattern presets".
 * `className` styles the inner grid, not the outer wrapper, which is why callers pass column
 * counts.
 */
function Group({
  title,
  name = title,
  description,
  className,
  children,
}: {
  title: string
  name?: string
  description: string
  className?: string
  children: ReactNode
}) {
  return (
    <div className="flex flex-col gap-3">
      <div className="flex flex-col gap-0.5">
        <h4 className="text-ui-13 font-semibold">{title}</h4>
        <p className="text-ui-12 text-ink-2">{description}</p>
      </div>
      <div role="group" aria-label={name} className={cn('grid gap-2', className)}>
        {children}
      </div>
    </div>
  )
}

/**
 * A toggle button whose state is told by `aria-pressed`; the check mark is hidden from assistive
 * technology because it would only repeat that. The remaining attributes are spread last, so a
 * `className` among them would replace the card's classes and not join them.
 */
function Choice({
  icon,
  label,
  description,
  isChosen,
  ...attributes
}: { icon?: ReactNode; label: string; description: string; isChosen: boolean } & ComponentProps<'button'>) {
  return (
    <button
      type="button"
      aria-pressed={isChosen}
      className={cn(
        pressableCardClass,
        'flex items-start gap-2.5 px-3 py-2.5 text-left [&_svg]:mt-px [&_svg]:size-4 [&_svg]:shrink-0',
        isChosen && 'chosen',
      )}
      {...attributes}
    >
      {icon}
      <span className="flex min-w-0 flex-1 flex-col gap-0.5">
        <span className="text-ui-13 font-medium">{label}</span>
        <span className="text-ui-12 text-ink-2">{description}</span>
      </span>
      {isChosen && <Check aria-hidden />}
    </button>
  )
}
