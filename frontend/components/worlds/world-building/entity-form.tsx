/*
 * Puts together the page on which a record is written: header, picture, name, badges, lore and the
 * details sheet. Name, lore and params come in as props and go out through callbacks, while the
 * lore draft, focus mode, the open sheet and the picture live in hooks. The draft hook runs first,
 * because focus mode, the details shortcut and the create combo all take into account whether a
 * draft is being asked for. While a new record is being made, the fields are inert and the sheet
 * stays shut.
 */
import { memo, type ReactNode, useRef } from 'react'
import { useShortcuts } from '@/frontend/components/shortcuts/use-shortcuts'
import { useSteadyFunctions } from '@/frontend/components/ui/use-steady-functions'
import { useSettledText } from '@/frontend/components/writing/texts/use-settled-text'
import { LeaveFocusButton } from '@/frontend/components/writing/writer-frame/leave-focus-button'
import { TextButton } from '@/frontend/components/writing/writer-frame/text-button'
import { WriterTools } from '@/frontend/components/writing/writer-frame/writer-tools'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { onboardingTargets } from '@/frontend/lib/studio-frame/guides/onboarding-targets'
import { cn } from '@/frontend/lib/styling/cn'
import { entityForms } from '@/frontend/lib/worlds/entity-forms/all-forms'
import type { FormKind, ParamsState } from '@/frontend/lib/worlds/entity-forms/entity-form'
import type { FormValue } from '@/frontend/lib/worlds/entity-forms/form-value'
import type { CharacterVoiceLinks } from './character-voice-section'
import { EntityDetailsSheet } from './entity-details-sheet'
import { EntityFormBadges } from './entity-form-badges'
import {
  createCombo,
  entityFormBottomPaddingClass,
  EntityFormHeader,
  type FormHeader,
} from './entity-form-header'
import { EntityLoreEditor } from './entity-lore-editor'
import { EntityNameField } from './entity-name-field'
import { EntityParamsPanel } from './entity-params-panel'
import { formKinds } from './form-kinds'
import { formatRelativeTime } from './format-relative-time'
import { ProfileImagePicker } from './profile-image-picker'
import type { PendingProfile } from './promote-pending-profile'
import { useDetailsShortcut } from './use-details-shortcut'
import { useFormCaret } from './use-form-caret'
import { type LoreElsewhere, useLoreDraft } from './use-lore-draft'
import { useLoreFocusMode } from './use-lore-focus-mode'
import { useProfileImage } from './use-profile-image'

interface EntityFormProps {
  kind: FormKind
  /** Names the record among all that can be open. */
  owner: string
  /** Empty until one is chosen. */
  universeId: string
  /** Missing until the record has been made. */
  entityId?: string
  name: string
  onNameChange: (name: string) => void
  description: string
  onDescriptionChange: (description: string) => void
  loreElsewhere?: LoreElsewhere
  /** What the service holds. */
  stored?: Pick<FormValue, 'name' | 'description'>
  /** What others have done to the record meanwhile. */
  notice?: ReactNode
  paramsState: ParamsState
  onParamsChange: (changes: ParamsState) => void
  pendingProfile?: PendingProfile
  onPendingProfileChange: (pending: PendingProfile) => void
  profileImage?: string | null
  updatedAt?: string
  voices?: CharacterVoiceLinks
  universePicker?: ReactNode
  /**
   * Its `autosaveStatus` decides whether the form can create a record, whereas the caret goes by
   * `entityId`. The two have to agree: a header with a status belongs with an id, one without
   * belongs with none.
   */
  header: FormHeader
  /**
   * Shown through `copy` above the name. Its presence also makes a blank name count as missed.
   */
  error?: string
}

/** What stands around the lore isn't drawn anew at every key. */
const Tools = memo(WriterTools)
/**
 * `memo` compares props one by one, so it helps only while each keeps its identity. An arrow
 * function written inline in the JSX would be new at every render and undo it.
 */
const Picture = memo(ProfileImagePicker)
const Name = memo(EntityNameField)

/** A name, a picture and the lore of any kind of record. All else lies in the details sheet. */
export function EntityForm({ kind, universeId, entityId, name, description, ...props }: EntityFormProps) {
  const { header, error, onDescriptionChange, pendingProfile } = props
  const copy = useStudioCopy()
  const texts = entityForms[kind]
  // `kind` picks the texts, badges and params, while `entityType` is what the name and the lore
  // hand on to the generators.
  const { entityType } = formKinds[kind]
  const draft = useLoreDraft({
    owner: props.owner,
    lore: description,
    onLoreChange: onDescriptionChange,
    elsewhere: props.loreElsewhere,
  })
  // The first dialog loads for a moment, in which somebody may type already.
  const { focus, setFocus } = useLoreFocusMode({ isResting: draft.isAsking })
  const details = useDetailsShortcut(focus || draft.isAsking)
  const nameField = useRef<HTMLDivElement>(null)
  const loreField = useRef<HTMLDivElement>(null)
  // A new object at every render, so it is spread into its parts rather than passed whole. The
  // memoised picture then compares three strings, which stay equal while somebody types.
  const owner = { kind, universeId, entityId }
  const image = useProfileImage({ ...owner, onPendingProfileChange: props.onPendingProfileChange })
  // An empty `universeId` becomes undefined here, so the name and the lore see a missing universe.
  // `owner` above keeps the empty string for the picture and the params.
  const writtenRecord = { entityType, entityId, universeId: universeId || undefined }
  // Stays falsy without `updatedAt`, and the line about the last update is then left out.
  const updated = props.updatedAt && formatRelativeTime(props.updatedAt, copy)
  const goToLore = () => loreField.current?.focus()
  // The pressed button goes with it, so writing goes on in the lore.
  const turnFocus = (isOn: boolean) => {
    // This only queues the new state, so the lore takes the keyboard focus before React removes
    // the pressed button. If the focus were still on that button when it went, it would be lost
    // and the next keys would go nowhere.
    setFocus(isOn)
    goToLore()
  }
  const steady = useSteadyFunctions({
    ask: draft.ask,
    // Reads `details.open` from the render it was made in. A handler kept from the first render
    // would go on asking for the same state and never toggle back, which is why it goes through
    // `useSteadyFunctions` instead of a `useCallback` without dependencies.
    toggleDetails: () => details.setOpen(!details.open),
    focusOnLore: () => turnFocus(true),
    goToLore,
  })
  // Only the picture takes this text; the editor and the params get the live `description`. Given
  // the live text, the memoised picture would be drawn again at every key.
  const settledLore = useSettledText(description)
  // What is written now would come too late for the new record.
  const isBeingMade = !header.autosaveStatus && header.isSubmitting
  // False for a stored record, whatever else holds, so the combo can't create it a second time. A
  // new record also waits for its picture: while `image.isBusy`, the combo is off here and the
  // button is off through the `submitDisabled` that is passed to the header below.
  const canCreate = !header.autosaveStatus && !isBeingMade && !header.submitDisabled && !image.isBusy
  // Whoever makes ten records in a row has their hands on the keys. An offered draft needs these itself.
  useShortcuts(
    [
      {
        combo: createCombo,
        allowInFields: true,
        // The test also tells the compiler that `header` is a `NewHeader`, the only kind that has
        // `onSubmit`.
        run: () => canCreate && header.onSubmit(),
        description: 'Create',
      },
    ],
    { enabled: canCreate && draft.offered === undefined && !draft.isAsking },
  )
  // A name counts as missed only once there is an error, and spaces don't fill it. With an error,
  // a name of two spaces gives true and "Ada" gives false; without one, even an empty name gives
  // false.
  useFormCaret({
    nameField,
    loreField,
    isNew: !entityId,
    isNameMissed: !name.trim() && error !== undefined,
  })

  // Falling back to undefined leaves `data-focus` out altogether, since the `data-focus:` styles
  // match on the attribute being there, even with the value "false". Those styles move
  // `--lore-top` up to the page top, because focus mode swaps the sticky header for a single
  // button. The notice sticks at that height while the details are closed, and the sheet gets the
  // same notice to show when they are open.
  return (
    <div
      data-ws-root=""
      className="flex grow flex-col [--lore-top:calc(var(--page-top)+--spacing(11.25))] data-focus:[--lore-top:var(--page-top)] xl:min-h-0 xl:scroll-pt-24 xl:overflow-y-auto xl:[--page-top:0px]"
      data-focus={focus || undefined}
    >
      {focus ? (
        <LeaveFocusButton onClick={() => turnFocus(false)} />
      ) : (
        <div className="sticky top-(--page-top) z-20 bg-page">
          <EntityFormHeader
            kind={kind}
            name={name}
            header={
              header.autosaveStatus
                ? header
                : { ...header, submitDisabled: header.submitDisabled || image.isBusy }
            }
          >
            <Tools
              entityKind={kind}
              onWriteWithRavo={draft.offered === undefined ? steady.ask : undefined}
              hasDetails={details.open}
              onToggleDetails={steady.toggleDetails}
              focusOn="lore"
              onFocus={steady.focusOnLore}
            />
          </EntityFormHeader>
        </div>
      )}
      <div
        inert={isBeingMade}
        className={cn(
          'mx-auto flex w-full max-w-[52rem] grow flex-col pt-8 sm:px-6',
          !header.autosaveStatus && entityFormBottomPaddingClass,
        )}
      >
        {!details.open && props.notice && (
          <div className="sticky top-(--lore-top) z-11 mb-6">{props.notice}</div>
        )}
        {error && (
          <p role="alert" className="mb-6 rounded-control bg-fault/12 px-4 py-3 text-ui-13 text-fault">
            {copy(error)}
          </p>
        )}
        <div data-onboarding-target={onboardingTargets.pageHeader} className="flex items-center gap-5">
          <Picture
            {...owner}
            image={image}
            profileImage={props.profileImage}
            pendingProfile={pendingProfile}
            entityName={name}
            entityDescription={settledLore}
          />
          <Name
            {...writtenRecord}
            name={name}
            onNameChange={props.onNameChange}
            storedName={props.stored?.name}
            inputRef={nameField}
            placeholder={copy(texts.namePlaceholder)}
            onEnter={steady.goToLore}
          />
        </div>
        <div className="flex flex-wrap items-center gap-x-3 gap-y-1 pt-4 pb-6 text-ui-12 text-ink-2">
          {props.universePicker}
          <EntityFormBadges
            kind={kind}
            state={props.paramsState}
            onOpenDetails={() => details.setOpen(true)}
          />
          {updated && <span>{copy('Last updated {0}', updated)}</span>}
          {draft.undo && (
            <span role="status" className="flex items-center gap-1.5">
              {copy('Applied.')}
              <TextButton onClick={draft.undo}>{copy('Undo')}</TextButton>
            </span>
          )}
          {draft.compare && (
            <span role="status" className="flex items-center gap-1.5">
              {copy('This lore was also changed elsewhere.')}
              <TextButton onClick={draft.compare}>{copy('Compare')}</TextButton>
            </span>
          )}
        </div>
        <EntityLoreEditor
          {...writtenRecord}
          lorePlaceholder={copy(texts.lorePlaceholder)}
          entityName={name}
          description={description}
          descriptionInputRef={loreField}
          onDescriptionChange={onDescriptionChange}
          storedLore={props.stored?.description}
          draft={draft}
        />
      </div>
      <EntityDetailsSheet
        open={details.open && !isBeingMade}
        onClose={() => details.setOpen(false)}
        title={copy(texts.detailsTitle)}
        notice={props.notice}
      >
        <EntityParamsPanel
          {...owner}
          state={props.paramsState}
          onChange={props.onParamsChange}
          name={name}
          description={description}
          voices={props.voices}
        />
      </EntityDetailsSheet>
    </div>
  )
}
