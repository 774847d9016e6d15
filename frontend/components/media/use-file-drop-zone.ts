import { type DragEvent, useState } from 'react'

interface FileDropZone {
  onFiles: (files: File[]) => void
  disabled?: boolean
  filter?: (files: File[]) => File[]
}

/** Texts, links and parts of a page can be dragged too. */
const dragHasFiles = ({ dataTransfer }: DragEvent) => dataTransfer.types.includes('Files')

/** Lets files be dropped anywhere on the element that gets the returned props. */
export function useFileDropZone({ onFiles, disabled = false, filter }: FileDropZone) {
  // Every element below the pointer reports that it is entered before the last one reports that it is left.
  const [depth, setDepth] = useState(0)

  const forFiles = (handle: (event: DragEvent) => void) => (event: DragEvent) => {
    // React passes on the events of dialogs that were opened from here, though they lie elsewhere.
    const isHere = event.currentTarget.contains(event.target as Node)
    if (disabled || !isHere || !dragHasFiles(event)) return
    event.preventDefault()
    event.stopPropagation()
    handle(event)
  }
  const dropProps = {
    onDragEnter: forFiles(() => setDepth((held) => held + 1)),
    onDragOver: forFiles(({ dataTransfer }) => {
      dataTransfer.dropEffect = 'copy'
    }),
    onDragLeave: forFiles(() => setDepth((held) => Math.max(0, held - 1))),
    onDrop: forFiles(({ dataTransfer }) => {
      setDepth(0)
      const dropped = [...dataTransfer.files]
      const files = filter ? filter(dropped) : dropped
      if (files.length > 0) onFiles(files)
    }),
  }
  return { isDragActive: depth > 0, dropProps }
}
