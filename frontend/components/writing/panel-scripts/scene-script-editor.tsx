import { cn } from '@/frontend/lib/styling/cn'
import { PanelScriptEditor, type PanelScriptEditorProps } from './panel-script-editor'

interface SceneScriptEditorProps extends PanelScriptEditorProps {
  className?: string
  /** In pixels. */
  minHeight?: number
}

/** Where the script of a scene or chapter is written. Its host keeps the text and saves it. */
export function SceneScriptEditor({ className, minHeight = 420, ...editor }: SceneScriptEditorProps) {
  return (
    <div className={cn('flex flex-col items-stretch', className)} style={{ minHeight }}>
      <PanelScriptEditor {...editor} />
    </div>
  )
}
