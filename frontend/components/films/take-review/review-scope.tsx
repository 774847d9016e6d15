/*
 * Draws the choice between a whole clip and a part of it, with two number boxes for the part. It
 * keeps no state: scope and range come in, and each change goes out as a new value. A range that
 * doesn't hold is still passed on and only marked by an alert, so the caller has to check it
 * before saving.
 */
import { DirectField } from '@/frontend/components/films/shot-inspector/direct-field'
import { ChipButton } from '@/frontend/components/ui/chip'
import { NumberBox } from '@/frontend/components/ui/number-box'
import type { SourceRange } from '@/frontend/lib/films/shots/shot'
import { isReviewRange } from '@/frontend/lib/films/takes/review-range'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { typedNumber } from '@/frontend/lib/values/typed-numbers'

interface ReviewScopeProps {
  scope: 'whole' | 'range'
  /**
   * Either end may be a number that isn't finite; its box is then shown empty.
   */
  range: SourceRange
  /** Of the clip, in seconds. */
  length?: number
  /**
   * Tells only the scope. The range is left alone, so its numbers are still there when somebody
   * switches back.
   */
  onScopeChange: (scope: 'whole' | 'range') => void
  /**
   * Gets both ends each time, though only one was typed.
   */
  onRangeChange: (range: SourceRange) => void
}

/** Whether a review speaks of the whole clip, or of which part. */
export function ReviewScope({ scope, range, length, onScopeChange, onRangeChange }: ReviewScopeProps) {
  const copy = useStudioCopy()
  // Builds either box; end names the side of the range that it reads and writes. Typing 4.5 into
  // Out with { in: 2, out: 6 } passes on { in: 2, out: 4.5 }. Only Out has the length of the clip
  // as its maximum, and while that length is unknown it has none.
  const box = (id: string, end: 'in' | 'out', name: string) => (
    <NumberBox
      id={id}
      aria-label={name}
      value={Number.isFinite(range[end]) ? String(range[end]) : ''}
      min={0}
      max={end === 'out' ? length : undefined}
      step={0.1}
      onType={(typed) => onRangeChange({ ...range, [end]: typedNumber(typed) })}
    />
  )
  return (
    <fieldset className="flex flex-col gap-3">
      <legend className="mb-2 text-ui-13 font-semibold">{copy('Review scope')}</legend>
      <div className="flex gap-2">
        <ChipButton
          label={copy('Whole Take')}
          selected={scope === 'whole'}
          onClick={() => onScopeChange('whole')}
        />
        <ChipButton
          label={copy('Selected range')}
          selected={scope === 'range'}
          onClick={() => onScopeChange('range')}
        />
      </div>
      {scope === 'range' && (
        <>
          <div className="grid grid-cols-2 gap-3">
            <DirectField label={copy('Source In (seconds)')}>
              {(id) => box(id, 'in', copy('Review source In'))}
            </DirectField>
            <DirectField label={copy('Source Out (seconds)')}>
              {(id) => box(id, 'out', copy('Review source Out'))}
            </DirectField>
          </div>
          <p className="text-ui-12 text-ink-2">
            {copy(
              'Review only this interval. Composition uses the reviewed range; timeline exports warn when they include frames outside it.',
            )}
          </p>
          {!isReviewRange(range, length) && (
            <p role="alert" className="text-ui-12 text-attention">
              {copy('Choose an Out point after In, within the Clip.')}
            </p>
          )}
        </>
      )}
    </fieldset>
  )
}
