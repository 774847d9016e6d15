import { createContext, useContext, type ReactNode } from 'react'

const SelectLayerContext = createContext('')

/** Lifts every select list inside: a panel above the lists' own level names a higher one for them. */
export function SelectLayerProvider({ className, children }: { className: string; children: ReactNode }) {
  return <SelectLayerContext value={className}>{children}</SelectLayerContext>
}

export function useSelectLayer() {
  return useContext(SelectLayerContext)
}
