import { type ChangeEvent, useCallback, useRef } from 'react'

interface FileUploadOptions {
  accept: string
  onFileSelect?: (file: File) => void
  onFilesSelect?: (files: File[]) => void
  multiple?: boolean
}

/** Lets any button open the system's file chooser, through one hidden input. */
export function useFileUpload({ accept, onFileSelect, onFilesSelect, multiple = false }: FileUploadOptions) {
  const fileInputRef = useRef<HTMLInputElement>(null)
  const triggerFileSelect = useCallback(() => fileInputRef.current?.click(), [])

  const handleFileChange = ({ target }: ChangeEvent<HTMLInputElement>) => {
    const files = [...(target.files ?? [])]
    // Emptied, the input also reports when the same file is chosen again.
    target.value = ''
    const [first] = files
    if (!first) return
    if (multiple && onFilesSelect) onFilesSelect(files)
    else onFileSelect?.(first)
  }

  const inputProps = {
    ref: fileInputRef,
    type: 'file',
    accept,
    multiple,
    className: 'hidden',
    onChange: handleFileChange,
  } as const
  return { fileInputRef, triggerFileSelect, handleFileChange, inputProps }
}
