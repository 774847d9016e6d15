import { type DragEvent, useEffect, useState } from 'react'

interface FileDropZone {
  onFiles: (files: File[]) => void
  disabled?: boolean
  filter?: (files: File[]) => File[]
}

/** Texts, links and parts of a page can be dragged too. */
const dragHasFiles = ({ dataTransfer }: DragEvent) => dataTransfer.types.includes('Files')

/** Lets files be dropped anywhere on the element that gets the returned props. */
export function useFileDropZone({ onFiles, disabled = false, filter }: FileDropZone) {
  /** The element, while files are dragged across it. */
  const [zone, setZone] = useState<Element>()

  useEffect(() => {
    if (!zone) return undefined
    // What lay below the pointer may be gone by now, and never report that it was left.
    const follow = ({ type, target, relatedTarget }: globalThis.DragEvent) => {
      const entered = type === 'dragenter' ? target : relatedTarget
      if (!(entered instanceof Node && zone.contains(entered))) setZone(undefined)
    }
    const events = ['dragenter', 'dragleave', 'drop'] as const
    for (const event of events) document.addEventListener(event, follow, true)
    return () => {
      for (const event of events) document.removeEventListener(event, follow, true)
    }
  }, [zone])

  const forFiles = (handle: (event: DragEvent) => void) => (event: DragEvent) => {
    // React passes on the events of dialogs that were opened from here, though they lie elsewhere.
    const isHere = event.currentTarget.contains(event.target as Node)
    if (disabled || !isHere || !dragHasFiles(event)) return
    event.preventDefault()
    event.stopPropagation()
    handle(event)
  }
  const dropProps = {
    onDragEnter: forFiles(({ currentTarget }) => setZone(currentTarget)),
    onDragOver: forFiles(({ dataTransfer }) => {
      dataTransfer.dropEffect = 'copy'
    }),
    onDrop: forFiles(({ dataTransfer }) => {
      const dropped = [...dataTransfer.files]
      const files = filter ? filter(dropped) : dropped
      if (files.length > 0) onFiles(files)
    }),
  }
  return { isDragActive: zone !== undefined, dropProps }
}
