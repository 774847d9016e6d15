import { applyFrameDirection } from '@/frontend/lib/making/generations/frame-references'
import type { GenerationSceneData } from '@/frontend/lib/making/generations/generation-scene-data'
import { toFormType } from '@/frontend/lib/making/generations/settings-snapshot'
import type { DialogSettings } from './dialog-settings'
import { withFrameShape, withShotOfPage } from './scene-settings'
import type { DialogType } from './studio-choice'

/** What was set in a dialog of which nothing was made yet. */
export interface LeftSettings {
  /** Of the medium that it was opened for. */
  settings: object
  /** What its page had handed over. */
  given?: GivenPicture
}

type GivenPicture = Pick<GenerationSceneData, 'imageAspectRatioPrefill' | 'shotReferencePrefill'>

/** The shape of a picture, and whom it shows. */
export const givenPicture = ({
  imageAspectRatioPrefill,
  shotReferencePrefill,
}: GenerationSceneData = {}): GivenPicture => ({ imageAspectRatioPrefill, shotReferencePrefill })

interface Opening {
  type: DialogType
  sceneData?: GenerationSceneData
}

/** Lays what was left over a new opening, but for what its page hands over, which may be something else by now. */
export function takeUp(settings: DialogSettings, left: LeftSettings, { type, sceneData }: Opening) {
  // Each medium has its own settings, which the compiler can't follow through a table of stores.
  const restore: (earlier: never) => void = settings[toFormType(type)].restore
  restore(left.settings as never)

  const given = givenPicture(sceneData)
  if (type === 'image' && JSON.stringify(given) !== JSON.stringify(left.given)) {
    // Whoever has left the panel gives nothing to replace them.
    for (const { imageUrl } of left.given?.shotReferencePrefill ?? [])
      settings.image.actions.forgetFile(imageUrl)
    settings.image.actions.change((image) =>
      applyFrameDirection(withShotOfPage(withFrameShape(image, given), given)),
    )
  }
  const frame = sceneData?.currentPanelImageUrl
  if (type === 'video' && frame !== undefined) beginWith(frame, settings.video)
}

function beginWith(frame: string, { read, actions }: DialogSettings['video']) {
  const { startImageUrl, inputImageUrl } = read()
  const former = startImageUrl || inputImageUrl
  if (frame === former) return
  if (former) actions.forgetFile(former)
  actions.updateStartFrame(frame)
}
