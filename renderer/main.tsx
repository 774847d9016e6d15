/*
 * Starts the page: applies the system's light or dark theme before the first render, follows later
 * changes of it, and mounts the Workspace.
 */
import { createRoot } from 'react-dom/client'
import { darkSchemeQuery, resolveTheme, showTheme } from '@/frontend/components/ui/theme'
import { Workspace } from './workspace'
import './workspace.css'

const darkScheme = matchMedia(darkSchemeQuery)
const followSystem = () => showTheme(resolveTheme('system', darkScheme.matches))
followSystem()
darkScheme.addEventListener('change', followSystem)

createRoot(document.getElementById('root') as HTMLElement).render(<Workspace />)
