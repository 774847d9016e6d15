/*
 * Offers the camera settings of a shot as cards and turns each choice into a named action on that
 * shot. The values shown are derived from `shot` and not kept here, so a choice appears as chosen
 * once the action has led to a new `shot`. Framing, angle and movement each have an action of
 * their own. Focus and lens share one, and so each must carry the other's value along. While an
 * action runs, `busy` disables the whole area.
 */
import { renderCameraMovement } from '@/frontend/components/making/prompt-fields/camera-movement-preview'
import { ChoiceCardGroup } from '@/frontend/components/making/prompt-fields/choice-card-group'
import { Fold } from '@/frontend/components/making/prompt-fields/fold'
import { ShotDistancePicker } from '@/frontend/components/making/prompt-fields/shot-distance-picker'
import { VisualChoicePicker } from '@/frontend/components/making/prompt-fields/visual-choice-picker'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import {
  anglePatch,
  depthIntent,
  framingPatch,
  intentOf,
  movementPatch,
  shownCamera,
} from '@/frontend/lib/films/shots/direction-patches'
import type { Shot } from '@/frontend/lib/films/shots/shot'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { CAMERA_ANGLE_OPTIONS, LENS_OPTIONS } from '@/frontend/lib/making/prompts/camera-choices'
import { CAMERA_MOVEMENT_OPTIONS } from '@/frontend/lib/making/prompts/camera-movements'
import type { OnShotAction } from './inspector-props'
import { LookChips } from './look-chips'
import { SteadyArea } from './steady-area'

/**
 * The value is what gets passed on to the shot's intent, so changing its wording changes more than
 * a label. Only the description is marked as text for the interface.
 */
const focuses = [
  { value: 'Deep focus, everything sharp', description: text('Keep subject and setting sharp.') },
  {
    value: 'Selective focus, blurred background',
    description: text('Separate the subject from its surroundings.'),
  },
  { value: 'Shallow focus', description: text('A narrow plane stays sharp.') },
]

/**
 * The set keeps 18mm first and lists it once, even if the shared options contain it too. The {0}
 * in the description is still unfilled here.
 */
const lenses = [...new Set(['18mm', ...LENS_OPTIONS])].map((value) => ({
  value,
  description: text('{0} field of view'),
}))

/**
 * Shared by focus and lens, as both send the same action.
 */
const updatesCamera = text('Update the Shot camera settings.')

interface CameraLookSectionProps {
  shot: Shot
  busy: boolean
  onAction: OnShotAction
  /** Pictures have none. */
  showMovement?: boolean
}

/** Where the camera is, what it sees sharply, how it moves and what light there is. */
export function CameraLookSection({ shot, busy, onAction, showMovement = true }: CameraLookSectionProps) {
  const copy = useStudioCopy()
  // Supplies the chosen value for framing, angle, focus, movement and lens alike.
  const camera = shownCamera(shot)
  // An empty value clears the framing through the same action, and only the label and explanation
  // differ. `void` means that nothing here waits for the outcome.
  const setFraming = (value: string) =>
    value
      ? void onAction(
          'shot.set_framing_scale',
          framingPatch(value),
          text('Set framing'),
          text('Set the audience’s distance from the subject.'),
        )
      : void onAction(
          'shot.set_framing_scale',
          framingPatch(''),
          text('Clear framing'),
          text('Let the direction determine framing.'),
        )
  // Also called with an empty string by the clear button, in which case the label stays that of
  // setting a movement.
  const setMovement = (value: string) =>
    void onAction(
      'shot.set_movement',
      movementPatch(value),
      text('Set camera movement'),
      text('Choose how the camera moves through the Shot.'),
    )
  // Sends the whole intent, with the changes spread last so that they win. A shot with a focal
  // length of 35 that gets a new focus sends 35 along with the new `depth_intent`; the change
  // alone would leave the lens out.
  const setLens = (changes: object, label: string) =>
    void onAction(
      'shot.set_lens_intent',
      { intent: { ...intentOf(shot, 'lens'), v: 1, ...changes } },
      label,
      updatesCamera,
    )
  // Movement is only hidden when `showMovement` is false: a stored one is not cleared. The lens
  // cards send the leading number of their value, so '18mm' becomes 18, and a value without one
  // becomes null instead of NaN. Own wording is therefore not allowed there. Each clear button
  // shows only while there is something to clear.
  return (
    <SteadyArea disabled={busy}>
      <div className="flex flex-col items-start gap-2 *:first:w-full">
        <ShotDistancePicker value={camera.framing} onChange={setFraming} />
        {camera.framing && (
          <StudioButton variant="ghost" size="sm" className="-ml-3" onClick={() => setFraming('')}>
            {copy('Clear framing')}
          </StudioButton>
        )}
      </div>
      <ChoiceCardGroup
        kind="angle"
        label={copy('Angle')}
        description={copy('Where is the camera compared with the subject?')}
        options={CAMERA_ANGLE_OPTIONS}
        value={camera.angle}
        onChange={(value) =>
          void onAction(
            'shot.set_camera_angle',
            anglePatch(value),
            text('Set camera angle'),
            text('Choose the camera’s angle on the subject.'),
          )
        }
      />
      <ChoiceCardGroup
        kind="focus"
        label={copy('Focus')}
        description={copy('Choose what stays sharp in the image.')}
        options={focuses}
        value={camera.focus}
        onChange={(value) => setLens({ depth_intent: depthIntent(value) }, text('Set focus'))}
      />
      {showMovement && (
        <div className="flex flex-col items-start gap-2 *:first:w-full">
          <VisualChoicePicker
            layout="inline"
            label={copy('Camera movement')}
            description={copy('Hover a card to preview the movement.')}
            placeholder={copy('Automatic')}
            options={CAMERA_MOVEMENT_OPTIONS}
            value={camera.movement}
            onChange={setMovement}
            renderPreview={renderCameraMovement}
          />
          {camera.movement && (
            <StudioButton variant="ghost" size="sm" className="-ml-3" onClick={() => setMovement('')}>
              {copy('Clear movement')}
            </StudioButton>
          )}
        </div>
      )}
      <Fold summary={copy('More camera controls')}>
        <ChoiceCardGroup
          kind="lens"
          label={copy('Lens')}
          description={copy('Shorter lenses include more of the setting; longer lenses compress distance.')}
          options={lenses}
          value={camera.lens}
          onChange={(value) =>
            setLens({ focal_length_mm: Number.parseInt(value, 10) || null }, text('Set lens'))
          }
          allowCustom={false}
        />
        <LookChips shot={shot} busy={busy} onAction={onAction} />
      </Fold>
    </SteadyArea>
  )
}
