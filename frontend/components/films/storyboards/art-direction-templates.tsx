import { X } from 'lucide-react'
import { type FormEvent, useState } from 'react'
import { Input } from '@/frontend/components/ui/input'
import { ReadList } from '@/frontend/components/ui/read-list'
import { StudioButton } from '@/frontend/components/ui/studio-button'
import { toast } from '@/frontend/components/ui/toast'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { themeDirectionText } from '@/frontend/lib/making/looks/art-direction-looks'
import { getTemplateThemes, THEME_TEMPLATE_CATEGORY } from '@/frontend/lib/making/looks/saved-looks'
import { useCreateUserPrompt, useUserPrompts } from '@/frontend/lib/making/prompts/use-user-prompts'
import { ThemeChips, type LooksProps } from './art-direction-presets'

/** The looks that somebody has saved. */
export function ArtDirectionTemplates(props: LooksProps) {
  const copy = useStudioCopy()
  const prompts = useUserPrompts()
  const [isSaving, setIsSaving] = useState(false)
  const looks = [
    ...getTemplateThemes(prompts.data, 'image'),
    ...getTemplateThemes(prompts.data, 'video'),
  ].filter(themeDirectionText)
  return (
    <section aria-label={copy('Saved art direction templates')}>
      <div className="flex items-center justify-between">
        <h3 className="text-ui-12 font-medium">{copy('My templates')}</h3>
        {!isSaving && (
          <StudioButton
            variant="ghost"
            size="sm"
            disabled={!props.value.trim()}
            onClick={() => setIsSaving(true)}
          >
            {copy('Save current')}
          </StudioButton>
        )}
      </div>
      {isSaving && <TemplateForm text={props.value.trim()} onClose={() => setIsSaving(false)} />}
      <ReadList
        query={prompts}
        room="lines"
        isEmpty={looks.length === 0}
        waiting={copy('Loading templates…')}
        failed={copy('Templates are unavailable right now.')}
        empty={copy('Save a direction here or add a Theme in your prompt library.')}
      >
        <ThemeChips {...props} looks={looks} />
      </ReadList>
    </section>
  )
}

function TemplateForm({ text, onClose }: { text: string; onClose: () => void }) {
  const copy = useStudioCopy()
  const { mutateAsync: createPrompt, isPending } = useCreateUserPrompt()
  const [name, setName] = useState('')
  const title = name.trim()

  const save = async (event: FormEvent) => {
    event.preventDefault()
    if (!title || !text || isPending) return
    try {
      await createPrompt({
        title,
        type: 'image',
        entityType: 'storyboard',
        category: THEME_TEMPLATE_CATEGORY,
        tags: {},
        structuredPrompt: { style: text },
      })
      toast.success(copy('Art direction saved as a template'))
      onClose()
    } catch {
      toast.error(copy('Could not save the template'))
    }
  }
  return (
    <form onSubmit={(event) => void save(event)} className="my-2 flex items-center gap-2">
      <Input
        autoFocus
        value={name}
        onChange={(event) => setName(event.target.value)}
        aria-label={copy('Template name')}
        placeholder={copy('Name this look')}
      />
      <StudioButton type="submit" variant="primary" disabled={!title || !text || isPending}>
        {copy('Save')}
      </StudioButton>
      <StudioButton variant="ghost" iconOnly aria-label={copy('Cancel saving template')} onClick={onClose}>
        <X aria-hidden />
      </StudioButton>
    </form>
  )
}
