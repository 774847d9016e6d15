import { createContext, useContext, type ReactNode } from 'react'
import { menuZIndex } from '@/frontend/components/ui/layers'

const ComboboxLayerContext = createContext<string>(menuZIndex.popover)

/** Lifts the suggestions of every combobox inside: a dialog above their own level names a higher one for them. */
export function ComboboxLayerProvider({ className, children }: { className: string; children: ReactNode }) {
  return <ComboboxLayerContext value={className}>{children}</ComboboxLayerContext>
}

export function useComboboxLayer() {
  return useContext(ComboboxLayerContext)
}
