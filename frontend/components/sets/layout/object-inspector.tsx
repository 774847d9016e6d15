/*
 * Lets people change the selected object: name, shape, appearance, color and measures, and
 * duplicate or remove it. The object comes in as a prop and its fields show that data directly;
 * each change is sent to the shared editor as a function from layout to layout, and the result
 * returns through the prop. The one piece of local state is whether the name has been typed in.
 * While the editor is locked, the fields and the two buttons at the end are disabled.
 */
import { Copy, Trash2 } from 'lucide-react'
import { type ReactNode, useId, useState } from 'react'
import { useEditRunKey } from '@/frontend/components/ui/edit-run-key'
import { Input } from '@/frontend/components/ui/input'
import { Label } from '@/frontend/components/ui/label'
import {
  Select,
  SelectContent,
  SelectItem,
  SelectTrigger,
  SelectValue,
} from '@/frontend/components/ui/select'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { Textarea } from '@/frontend/components/ui/textarea'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { text } from '@/frontend/lib/language/text'
import {
  type LayoutShape,
  layoutShapes,
  type SceneLayoutObject,
} from '@/frontend/lib/sets/building/layout-document'
import {
  duplicateObject,
  mostObjects,
  patchObject,
  removeObject,
} from '@/frontend/lib/sets/building/layout-edits'
import { LayoutColorField } from './layout-color-field'
import { useLayoutEditor } from './layout-editor'
import { LayoutPanelFrame } from './layout-panel'
import { MeasureFields } from './measure-fields'
import { shownObjectName } from './object-name'
import { shapeLabels } from './shape-labels'

/**
 * Narrows a plain string to a known shape, so that it may index shapeLabels or go into a patch.
 * The cast is there because includes on a list of shapes would not accept an arbitrary string.
 */
const isShape = (kind: string): kind is LayoutShape => layoutShapes.includes(kind as LayoutShape)

/** What can be said of the selected object. */
export function ObjectInspector({ object }: { object: SceneLayoutObject }) {
  const copy = useStudioCopy()
  const { document, isLocked, edit, add, select } = useLayoutEditor()
  // Shared by the name and appearance fields: both spread run.begins, and both send run.key() with
  // what is typed.
  const run = useEditRunKey()
  // What somebody types is never translated beneath their hands.
  const [isNamed, setNamed] = useState(false)
  // An object may have no appearance yet. The empty default keeps the textarea controlled from its
  // first render.
  const { id, name, kind, appearance = '', color } = object
  // In Spanish, a stored 'Shelf 5' is first shown as 'Estantería 5'. After the first keystroke the
  // stored text is shown as it is; otherwise someone typing 'Shelf 5' would see the word change at
  // the last digit.
  const shownName = isNamed ? name : shownObjectName(name, copy)
  // Every field below that is not a measure goes through here, and the patch type follows
  // patchObject. The key is optional: name and appearance send the key of their run, color passes
  // on the one its field supplies, and a choice of shape sends none.
  const change = (patch: Parameters<typeof patchObject>[2], key?: string) =>
    edit((layout) => patchObject(layout, id, patch), key)
  // The detail beside the title has three cases: a model reads '3D asset', a known shape such as
  // shelf gets its label, and any other kind is shown by its raw name. A model has no shape to
  // choose, so that field is left out for it.
  return (
    <LayoutPanelFrame
      name={text('Object inspector')}
      closeLabel={text('Close object inspector')}
      title={shownName || copy('Untitled')}
      detail={copy(kind === 'model' ? '3D asset' : isShape(kind) ? shapeLabels[kind] : kind)}
    >
      <Field label={text('Name')}>
        {(field) => (
          <Input
            {...field}
            {...run.begins}
            aria-label={copy('Object name')}
            value={shownName}
            maxLength={80}
            disabled={isLocked}
            onChange={({ target }) => {
              // What is stored is the whole text of the field, including a translated beginning:
              // adding a b to the shown 'Estantería 5' saves 'Estantería 5b'. From then on the
              // name must be shown untranslated.
              setNamed(true)
              change({ name: target.value }, run.key())
            }}
            className="h-9"
          />
        )}
      </Field>
      {kind !== 'model' && (
        <Field label={text('Shape')}>
          {(field) => (
            <Select
              value={kind}
              disabled={isLocked}
              onValueChange={(next) => isShape(next) && change({ kind: next })}
            >
              <SelectTrigger {...field} aria-label={copy('Object shape')} className="h-9">
                <SelectValue placeholder={kind} />
              </SelectTrigger>
              <SelectContent className="dark">
                {layoutShapes.map((shape) => (
                  <SelectItem key={shape} value={shape}>
                    {copy(shapeLabels[shape])}
                  </SelectItem>
                ))}
              </SelectContent>
            </Select>
          )}
        </Field>
      )}
      <Field label={text('Appearance')}>
        {(field) => (
          <>
            <Textarea
              {...field}
              {...run.begins}
              aria-label={copy('Object appearance')}
              placeholder={copy('What is it made of? Describe its purpose and finish…')}
              value={appearance}
              maxLength={240}
              disabled={isLocked}
              onChange={({ target }) => change({ appearance: target.value }, run.key())}
            />
            <p className="mt-1.5 text-ui-12 text-ink-2">
              {copy('Shape guides geometry. Name and appearance guide the finished object.')}
            </p>
          </>
        )}
      </Field>
      <div>
        <span className="mb-1.5 block text-ui-12 font-medium text-ink-2">{copy('Color')}</span>
        <LayoutColorField
          color={color}
          disabled={isLocked}
          onChange={(next, key) => change({ color: next }, key)}
        />
      </div>
      <MeasureFields object={object} measure="position" />
      <MeasureFields object={object} measure="rotation" />
      <MeasureFields object={object} measure="scale" />
      <div className="grid grid-cols-2 gap-2">
        <StudioButton
          size="sm"
          disabled={isLocked || document.objects.length >= mostObjects}
          onClick={() => add((layout) => duplicateObject(layout, id))}
        >
          <Copy />
          {copy('Duplicate')}
        </StudioButton>
        <StudioButton
          size="sm"
          variant="danger"
          aria-label={copy('Remove object')}
          disabled={isLocked}
          onClick={() => {
            // Clearing the selection goes with the removal, so that the editor is not left with
            // the id of an object the layout no longer holds.
            edit((layout) => removeObject(layout, id))
            select()
          }}
        >
          <Trash2 />
          {copy('Remove')}
        </StudioButton>
      </div>
    </LayoutPanelFrame>
  )
}

/**
 * Ties a label to its control. The generated id goes to the label's htmlFor and, through the
 * children function, to whichever control the caller renders; a caller that does not spread it
 * loses the link. Labels arrive in English and are translated here.
 */
function Field({ label, children }: { label: string; children: (field: { id: string }) => ReactNode }) {
  const copy = useStudioCopy()
  const id = useId()
  return (
    <div>
      <Label htmlFor={id} className="mb-1.5 block text-ui-12 text-ink-2">
        {copy(label)}
      </Label>
      {children({ id })}
    </div>
  )
}
