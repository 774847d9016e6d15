/*
 * Draws the form for one structured image prompt and joins the two hooks behind it. The state hook
 * supplies the prompt and its change handlers; the reference hook takes that same prompt with its
 * updatePrompt and adds picture addresses, modes and numbers. Words are thus edited through the
 * state hook, pictures through the image settings. The entity type decides whether the character
 * and item lists appear, the model whether composition does.
 */
import { Package, Users } from 'lucide-react'
import { useId, type ReactNode } from 'react'
import { PageLayoutSelect } from '@/frontend/components/making/prompt-fields/page-layout-select'
import { usePromptCardHeaderActions } from '@/frontend/components/making/prompt-fields/prompt-card-header-actions'
import {
  PROMPT_FIELD_LABEL_CLASS,
  PROMPT_FIELD_STACK_CLASS,
  PROMPT_SELECT_TRIGGER_CLASS,
} from '@/frontend/components/making/prompt-fields/prompt-field-classes'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import { useImageSettingsContext } from '@/frontend/lib/making/generation-settings/settings-providers'
import { useOptionalGenerationContext } from '@/frontend/lib/making/generations/generation-context'
import { isCurrentImageEditModel } from '@/frontend/lib/making/models/image-models'
import type { StructuredImagePrompt } from '@/frontend/lib/making/prompts/structured-prompts'
import {
  SUBJECT_CHARACTER_ENTITY_TYPES,
  SUBJECT_ITEM_ENTITY_TYPES,
} from '@/frontend/lib/making/prompts/subject-references'
import { useSessionGate } from '@/frontend/lib/session/session-gate'
import { ColorPaletteEditor } from './color-palette-editor'
import { CompactField } from './compact-field'
import { PromptBackgroundEditor } from './prompt-background-editor'
import { PromptCameraEditor } from './prompt-camera-editor'
import { PromptSubjectListEditor } from './prompt-subject-list-editor'
import { SceneField } from './scene-field'
import { useImagePromptReferenceInputs } from './use-image-prompt-reference-inputs'
import { useStructuredImagePromptState } from './use-structured-image-prompt-state'

interface StructuredImagePromptEditorProps {
  value?: StructuredImagePrompt | null
  onChange: (prompt: StructuredImagePrompt) => void
  onTextChange?: (text: string) => void
  entityType?: string
  /**
   * Used here only to decide whether the composition field is drawn.
   */
  model?: string
  /** The host's prompt text. */
  template?: string
  /** Takes the buttons for the title of the card around the form. */
  onHeaderActions?: (actions: ReactNode) => void
  onSave?: () => void
  onInsertContext?: () => void
  canInsertContext?: boolean
}

/** One picture, field by field. Whoever and whatever it shows can be told in words or shown as a picture. */
export function StructuredImagePromptEditor({
  value,
  onChange,
  onTextChange,
  entityType = '',
  model = '',
  template,
  ...card
}: StructuredImagePromptEditorProps) {
  // The reference hook accepts a missing context, but offers its picture controls only when both
  // this and the image settings are there.
  const generationContext = useOptionalGenerationContext()
  const imageContext = useImageSettingsContext()
  const { isSignedIn } = useSessionGate()
  // Has to run before the reference hook, which works on the prompt and the updatePrompt returned
  // here.
  const state = useStructuredImagePromptState({
    entityType,
    generationContext,
    isAuthenticated: isSignedIn,
    onChange,
    onTextChange,
    template,
    value,
  })
  const { prompt, updatePrompt, handlePromptFieldChange, handleClear, hasContent } = state
  // Shares updatePrompt with the state hook, so cards added or removed for a picture end up in the
  // same prompt as typed words.
  const references = useImagePromptReferenceInputs({
    entityType,
    generationContext,
    imageContext,
    prompt,
    updatePrompt,
  })
  // What the component does not take by name is collected in card: the header callback, save, and
  // the two props for inserting context. A new prop left out of the destructuring above would land
  // here too.
  usePromptCardHeaderActions({ ...card, onClear: handleClear, hasContent })

  // Binds a CompactField to one property of the prompt. The parameter type is taken from the
  // handler, so a name that the handler does not accept fails to compile.
  const field = (name: Parameters<typeof handlePromptFieldChange>[0]) => ({
    value: prompt[name],
    // The fields report events while the handler wants name and text, so the value is unpacked
    // here.
    onChange: ({ target }: { target: { value: string } }) => handlePromptFieldChange(name, target.value),
  })
  const { showFluxImageControls, canBrowseImages, setSubjectImageUrl, handleBrowseSubjectImage } = references
  // The props that both lists have in common. Fixing the kind here lets a list report just an
  // index: toggling the second item card calls the hook with "item" and 1. Titles, subjects and
  // the handlers for adding, removing and typing differ, and are given where each list is drawn.
  const subjectList = (kind: 'character' | 'item') => ({
    kind,
    showImageControls: showFluxImageControls,
    canBrowseUniverseImages: canBrowseImages,
    getImageIndex: references.getImageIndex,
    onToggleInputMode: (index: number) => references.handleToggleSubjectInputMode(kind, index),
    // Taking a picture away means setting an empty address. The card stays, unlike with onRemove,
    // which takes the whole subject out.
    onRemoveImage: (index: number) => setSubjectImageUrl(kind, index, ''),
    onBrowseImage: (index: number) => handleBrowseSubjectImage(kind, index),
    onManualImageInput: (index: number, address: string) => setSubjectImageUrl(kind, index, address),
  })
  // Has the shape that ToldOrShown expects of a picture. There is one background, so its number is
  // asked for without an index. Browsing is left undefined when there is no source to choose from,
  // and the picture then offers no such choice.
  const background = {
    imageUrl: references.backgroundImageUrl,
    imageNumber: references.getImageIndex('background'),
    onBrowse: canBrowseImages ? references.handleBrowseBackgroundImage : undefined,
    onManualInput: references.setBackgroundImageUrl,
    onRemove: () => references.setBackgroundImageUrl(''),
  }
  // Decides between picture and words only. The toggle depends on the image controls alone, so it
  // stays in place in either mode, and a background in image mode is shown as a picture even
  // before it has an address.
  const showsBackground = showFluxImageControls && references.backgroundInputMode === 'image'

  return (
    <div className="flex flex-col gap-4">
      <SceneField
        scene={prompt.scene}
        placeholder={text('A survivor in a post-apocalyptic setting')}
        onChange={(scene) => handlePromptFieldChange('scene', scene)}
      />
      {SUBJECT_CHARACTER_ENTITY_TYPES.has(entityType) && (
        <PromptSubjectListEditor
          {...subjectList('character')}
          title={text('Characters')}
          icon={<Users aria-hidden />}
          subjects={prompt.characters ?? []}
          inputModes={references.characterInputModes}
          imageUrls={references.characterImageUrls}
          firstFieldLabel={text('Character')}
          firstFieldPlaceholder={text('survivor or image 1, image 2')}
          detailsPlaceholder={text('Dust-covered face, happy expression')}
          posePlaceholder="Looking directly at camera"
          onAdd={references.handleAddCharacter}
          onRemove={references.handleRemoveCharacter}
          onFieldChange={state.handleCharacterFieldChange}
        />
      )}
      {SUBJECT_ITEM_ENTITY_TYPES.has(entityType) && (
        <PromptSubjectListEditor
          {...subjectList('item')}
          title={text('Items')}
          icon={<Package aria-hidden />}
          subjects={prompt.items ?? []}
          inputModes={references.itemInputModes}
          imageUrls={references.itemImageUrls}
          firstFieldLabel={text('Item')}
          firstFieldPlaceholder={text('weapon or image 1, image 2')}
          detailsPlaceholder={text('Rusted metal, weathered surface')}
          posePlaceholder="Lying on ground"
          onAdd={references.handleAddItem}
          onRemove={references.handleRemoveItem}
          onFieldChange={state.handleItemFieldChange}
        />
      )}
      <div className="grid gap-3 sm:grid-cols-2">
        <CompactField label={text('Style')} placeholder={text('Gritty realism')} {...field('style')} />
        <CompactField label={text('Mood')} placeholder={text('Hopeful resilience')} {...field('mood')} />
        {isCurrentImageEditModel(model) && (
          <CompactField
            label={text('Composition')}
            placeholder={text('rule of thirds, centered, dynamic diagonal')}
            {...field('composition')}
          />
        )}
        <PageLayoutField
          value={prompt.pageLayout}
          onChange={(layout) => updatePrompt({ pageLayout: layout })}
        />
      </div>
      <div className="grid gap-3 sm:grid-cols-2">
        <PromptBackgroundEditor
          background={prompt.background}
          onChange={(words) => handlePromptFieldChange('background', words)}
          picture={showsBackground ? background : undefined}
          onToggle={showFluxImageControls ? references.handleToggleBackgroundInputMode : undefined}
          hasPictures={references.totalImageCount > 0}
        />
        <CompactField
          label={text('Lighting')}
          placeholder={text('Dramatic harsh sunlight creating deep shadows')}
          {...field('lighting')}
        />
      </div>
      <ColorPaletteEditor
        colors={prompt.colorPalette ?? []}
        onAddColor={state.handleAddColor}
        onColorChange={state.handleColorFieldChange}
        onRemoveColor={state.handleRemoveColor}
      />
      <PromptCameraEditor
        camera={prompt.camera}
        onFieldChange={state.handleCameraFieldChange}
        anglePlaceholder="Dutch"
        focusPlaceholder={text("Sharp focus on survivor's face")}
      />
      <CompactField
        label={text('Effects')}
        placeholder={text('Dust particles in the air, Subtle film grain')}
        {...field('effects')}
      />
    </div>
  )
}

/**
 * Puts a label on the layout select. The select reports the chosen layout itself, not an event,
 * which is why the form passes it straight to updatePrompt and does not use its field helper.
 */
function PageLayoutField({ value, onChange }: { value?: string; onChange: (layout: string) => void }) {
  // The label text is translated here because this field is not a CompactField and draws its own
  // label.
  const copy = useStudioCopy()
  const id = useId()
  return (
    <div className={PROMPT_FIELD_STACK_CLASS}>
      <label htmlFor={id} className={PROMPT_FIELD_LABEL_CLASS}>
        {copy('Page layout')}
      </label>
      <PageLayoutSelect id={id} value={value} onChange={onChange} className={PROMPT_SELECT_TRIGGER_CLASS} />
    </div>
  )
}
