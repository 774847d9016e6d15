/*
 * Shows the motion controls of one title: its words, its background, its entrance and the keyed
 * path. The playhead is turned into a single moment on each render, and TitlePath and TitlePose
 * both work from it, so they agree on the frame and on the key that stands there. Changes go to
 * the editor store and come back through the clip. Below the controls, a button sends a request to
 * Ravo, and hints follow the number of keys.
 */
import { ArrowRight, ArrowUp, Sparkles, Type } from 'lucide-react'
import { CheckboxInput } from '@/frontend/components/ui/checkbox-input'
import { SegmentedControl } from '@/frontend/components/ui/segmented-control'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import type { Timeline, TimelineClip } from '@/frontend/lib/films/cut-document/cut-types'
import { titleBackground } from '@/frontend/lib/films/cut-document/text-clips'
import { readCutEditor } from '@/frontend/lib/films/cut-editor/cut-editor-store'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { dispatchAskRavo } from '@/frontend/lib/ravo/chat/ask-ravo'
import { Named } from './panel-section'
import { titleMoment } from './title-moment'
import { TitlePath } from './title-path'
import { TitlePose } from './title-pose'
import { TitleText } from './title-text'

/**
 * The literal ids are kept by as const, so what the control hands back is typed as one of these
 * three and fits the motion entry of the style.
 */
const titleEntrances = [
  { id: 'none', label: text('Still'), Icon: Type },
  { id: 'rise', label: text('Rise'), Icon: ArrowUp },
  { id: 'slide', label: text('Slide'), Icon: ArrowRight },
] as const

interface TitleMotionProps {
  /**
   * The title being edited. Its text may be missing, in which case the words are empty and the
   * entrance is none.
   */
  clip: TimelineClip
  /**
   * Needed here for its frame rate, by which times are snapped and keys are compared.
   */
  timeline: Timeline
  /**
   * Disables the fieldset, and the browser extends that to every control inside it. That is why
   * TitleText, TitlePath and TitlePose get no disabled property here; a control moved out of the
   * fieldset would need one. The Ravo button stands outside and stays usable.
   */
  isLocked: boolean
  /**
   * Seconds on the timeline, not in the title. The conversion is left to titleMoment.
   */
  currentTime: number
}

/** How a title enters, and the path on which it moves. */
export function TitleMotion({ clip, timeline, isLocked, currentTime }: TitleMotionProps) {
  const copy = useStudioCopy()
  // The background is a plain style entry: the box counts as checked only while the stored colour
  // equals titleBackground, and unchecking it stores undefined.
  const { setClipTextStyle } = readCutEditor()
  // Worked out once and handed down. If the children each computed it, a slider could write to
  // another frame than the one the path marks.
  const moment = titleMoment(clip, currentTime, timeline)
  const { content = '', style } = clip.text ?? {}
  // Also decides what Ravo is asked for, so that the suggestion differs from what is set: a title
  // that rises gets slide, and one that slides or stands still gets rise.
  const entrance = style?.motion ?? 'none'
  return (
    <>
      {isLocked && (
        <p className="text-ui-12 text-attention">{copy('Unlock this title and track to edit.')}</p>
      )}
      <fieldset disabled={isLocked} className="min-w-0 space-y-4 disabled:opacity-60">
        <Named name={copy('Title')}>
          <TitleText clipId={clip.id} label={copy('Title')} content={content} rows={2} />
        </Named>
        <label className="flex items-center gap-2 text-ui-12">
          <CheckboxInput
            checked={style?.backgroundColor === titleBackground}
            onChange={({ target }) =>
              setClipTextStyle(clip.id, { backgroundColor: target.checked ? titleBackground : undefined })
            }
          />
          {copy('Dark background')}
        </label>
        <Named name={copy('Entrance')}>
          <SegmentedControl
            raised
            label={copy('Entrance')}
            value={entrance}
            options={titleEntrances.map(({ id, label, Icon }) => ({
              value: id,
              label: copy(label),
              icon: <Icon aria-hidden />,
            }))}
            onChange={(motion) => setClipTextStyle(clip.id, { motion })}
            className="w-full [&_button]:grow [&_button]:px-1.5"
          />
        </Named>
        <TitlePath clip={clip} fps={timeline.fps} moment={moment} />
        <TitlePose clipId={clip.id} moment={moment} />
      </fieldset>
      <StudioButton
        size="sm"
        onClick={() =>
          dispatchAskRavo(
            `Preview a ${entrance === 'rise' ? 'slide' : 'rise'} entrance for the selected title in this Cut.`,
          )
        }
      >
        <Sparkles aria-hidden className="text-ravo" /> {copy('Suggest with Ravo')}
      </StudioButton>
      <div className="space-y-1 text-ui-12 text-ink-2">
        {moment.isFull && <p role="status">{copy('Remove a key to add another.')}</p>}
        {moment.keys.length > 0 && <p>{copy('Move the playhead and adjust a slider to add another key.')}</p>}
        <p>{copy('Trim the title on the timeline. Adjust type and fades in Inspector.')}</p>
      </div>
    </>
  )
}
