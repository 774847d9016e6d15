/*
 * Edits one camera path at a time as a draft, apart from the saved ones. `usePathDraft` holds that
 * draft and decides when to ask before changes are lost; the fields, the keyframes and the actions
 * all work on the same draft. Saved paths come in through `paths`, and the owner has to pass the
 * new list back after a save or a deletion.
 */
import type { ReactNode } from 'react'
import { ConfirmationModal } from '@/frontend/components/ui/confirmation-dialog'
import { Input } from '@/frontend/components/ui/input'
import { LabeledField } from '@/frontend/components/ui/labeled-field'
import { NumberBox } from '@/frontend/components/ui/number-box'
import { PlainSelect } from '@/frontend/components/ui/plain-select'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { pathLengths } from '@/frontend/lib/sets/stages/camera-path'
import { typedNumber } from '@/frontend/lib/values/typed-numbers'
import { PathActions, type PathActionsProps } from './path-actions'
import { PathKeyframes } from './path-keyframes'
import { type PathDraftOptions, usePathDraft } from './use-path-draft'

/**
 * Takes in the props of both the draft and the actions, because the editor passes its own on to
 * them whole.
 */
interface CameraPathEditorProps extends PathDraftOptions, PathActionsProps {
  /** Stands at the foot. */
  renderPanel?: ReactNode
}

/** Puts views of a set in order, along which the camera then moves. */
export function CameraPathEditor(props: CameraPathEditorProps) {
  const copy = useStudioCopy()
  const { paths, controls, previewing, rendering = false, renderPanel } = props
  // `open` with a path loads it, and without one begins a new path. Either may have to wait: while
  // `isAsking` is true the dialog is up, `discard` goes ahead and `keep` stays with the draft.
  const draft = usePathDraft(props)
  // `change` takes a whole path, so each field spreads the current one and replaces its own part.
  // A field that passed on only its value would lose the name, the length or the keyframes.
  const { path, change } = draft
  // A preview or a film moves the camera along the path, so until it ends nobody can edit, open or
  // delete one here.
  const isBusy = previewing || rendering
  // A draft that isn't saved gives the list an empty value, so the placeholder shows, and there is
  // no button to delete it. A duration that isn't a finite number, as after the field is cleared,
  // shows as an empty field instead of "NaN".
  return (
    <aside
      aria-label={copy('Camera path editor')}
      className="flex flex-col gap-6 overflow-y-auto overscroll-contain p-4"
    >
      <ConfirmationModal
        isOpen={draft.isAsking}
        variant="warning"
        title={copy('Discard unsaved camera path changes?')}
        description={copy('Your saved paths stay available. Changes since the last save will be lost.')}
        confirmText={copy('Discard changes')}
        onConfirm={draft.discard}
        onClose={draft.keep}
      />
      <header className="flex flex-col gap-1">
        <h2 className="text-ui-15">{copy('Camera path')}</h2>
        <p className="text-ui-12 text-ink-2">
          {copy('Move in the set, then add keyframes in playback order.')}
        </p>
      </header>
      <div className="flex flex-col gap-4">
        {paths.length > 0 && (
          <PlainSelect
            aria-label={copy('Saved camera paths')}
            placeholder={copy('Saved camera paths')}
            value={draft.isSaved ? path.id : ''}
            options={paths.map(({ id, name, duration }) => ({ value: id, label: `${name} · ${duration}s` }))}
            disabled={isBusy}
            onChange={(id) => draft.open(paths.find((saved) => saved.id === id))}
          />
        )}
        <LabeledField label={copy('Name')} htmlFor="camera-path-name">
          <Input
            id="camera-path-name"
            value={path.name}
            maxLength={128}
            disabled={isBusy}
            onChange={({ target }) => change({ ...path, name: target.value })}
          />
        </LabeledField>
        <LabeledField label={copy('Duration · seconds')} htmlFor="camera-path-duration">
          <NumberBox
            // Another path has another length, also while the field has the focus.
            key={path.id}
            id="camera-path-duration"
            value={Number.isFinite(path.duration) ? String(path.duration) : ''}
            min={pathLengths.shortest}
            max={pathLengths.longest}
            step={1}
            disabled={isBusy}
            onType={(typed) => change({ ...path, duration: typedNumber(typed) })}
          />
        </LabeledField>
      </div>
      <PathKeyframes path={path} onChange={change} controls={controls} isBusy={isBusy} />
      <PathActions {...props} draft={draft} />
      <div className="flex flex-wrap gap-2">
        <StudioButton size="sm" disabled={isBusy} onClick={() => draft.open()}>
          {copy('New path')}
        </StudioButton>
        {draft.isSaved && (
          <StudioButton size="sm" variant="danger" disabled={isBusy} onClick={draft.remove}>
            {copy('Delete saved path')}
          </StudioButton>
        )}
      </div>
      {renderPanel}
    </aside>
  )
}
