/*
 * Lets people add the reference media that the chosen model accepts. The model decides the list of
 * groups, and each group becomes a titled tray with a `TargetInput` that works on the shared
 * settings store. The intro also depends on whether the source motion is kept, and two families of
 * Kling models get a separate video field above the groups.
 */
import { PromptEditorSection } from '@/frontend/components/making/prompt-fields/prompt-editor-section'
import { TargetInput } from '@/frontend/components/media/inputs/target-input'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import type { VideoSettingsStore } from '@/frontend/lib/making/generation-settings/use-video-settings'
import { isKlingV4Model, isKlingVideoToVideoModel } from '@/frontend/lib/making/models/kling'
import { TraySection } from '../tray-section'
import { preservesMotion } from './motion-preservation-switch'
import { referenceGroups, referencesIntro } from './reference-groups'
import { ReferenceVideoField } from './reference-video-field'
import { useReferenceUpload } from './use-reference-upload'

/** Pictures, clips and sounds that guide the next clip, as its model takes them. */
export function VideoReferencesSection(store: VideoSettingsStore) {
  const copy = useStudioCopy()
  const { settings } = store
  const { model } = settings
  // One upload hook serves the whole section: `upload(target)` makes the handler for a group, and
  // `uploadingSlot(target)` tells that group's input which slot is busy.
  const { upload, uploadingSlot } = useReferenceUpload(store)
  // A group whose target has a `most` takes a full row, while one without it shares a row with its
  // neighbours. Without `takesFiles` the input gets no upload handler. `limits` is spread because
  // it holds the arguments for `copy`.
  return (
    <PromptEditorSection title={copy('References')}>
      <p className="text-ui-13 text-ink-2">{copy(referencesIntro(model, preservesMotion(settings)))}</p>
      {(isKlingV4Model(model) || isKlingVideoToVideoModel(model)) && <ReferenceVideoField {...store} />}
      <div className="flex flex-wrap gap-x-6 gap-y-5">
        {referenceGroups(model).map(({ target, label, limits, hint, slotLabel, takesFiles }) => (
          <div key={target.name} className={target.most === undefined ? '' : 'basis-full'}>
            <TraySection label={copy(label)} meta={limits && copy(...limits)}>
              {hint && <p className="text-ui-12 text-ink-2">{copy(hint)}</p>}
              <TargetInput
                target={target}
                store={store}
                size="sm"
                slotLabel={slotLabel ? (number) => copy(slotLabel, number) : undefined}
                onUpload={takesFiles ? upload(target) : undefined}
                uploadingSlot={uploadingSlot(target)}
              />
            </TraySection>
          </div>
        ))}
      </div>
    </PromptEditorSection>
  )
}
