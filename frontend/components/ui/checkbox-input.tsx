/*
 * Renders a native checkbox in the shared theme and passes on its other attributes.
 */
import type { ComponentProps } from 'react'
import { checkboxTheme } from './checkbox-theme'

export function CheckboxInput({ className, ...attributes }: Omit<ComponentProps<'input'>, 'type'>) {
  return <input type="checkbox" className={checkboxTheme.input(className)} {...attributes} />
}
