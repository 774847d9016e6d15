/*
 * Starts a browser page that shows the components by topic, one topic at a time. The part of the
 * address after # names the topic; Kit looks it up in pages, draws a link for each entry and
 * renders the content of the one that matches. The providers around Kit supply theme, language,
 * tooltips, session, router and query client to whatever is shown.
 */
import { QueryClientProvider } from '@tanstack/react-query'
import { StrictMode, type ReactNode } from 'react'
import { createRoot } from 'react-dom/client'
import { MemoryRouter } from 'react-router'
import { LanguageMenu } from '@/frontend/components/ui/language-menu'
import { ThemeProvider } from '@/frontend/components/ui/theme-provider'
import { ThemeToggle } from '@/frontend/components/ui/theme-toggle'
import { ToastHost } from '@/frontend/components/ui/toast'
import { TooltipProvider } from '@/frontend/components/ui/tooltip'
import { queryClient } from '@/frontend/lib/cache/query-client'
import { LanguageProvider } from '@/frontend/lib/language/language-provider'
import { DesktopSessionProvider } from '@/frontend/lib/session/desktop-session'
import { Brand, Buttons } from './buttons'
import { CameraPaths } from './camera-paths'
import { EntityParams } from './entity-params'
import { Fields } from './fields'
import { Frames } from './frames'
import { GenerationFields } from './generation-fields'
import { Media } from './media'
import { MediaInputs } from './media-inputs'
import { Menus } from './menus'
import { Outlines } from './outlines'
import { Overlays } from './overlays'
import { Pickers } from './pickers'
import { Players } from './players'
import { PrintedPages } from './printed-pages'
import { PromptChoices } from './prompt-choices'
import { PromptFields } from './prompt-fields'
import { PromptTemplates } from './prompt-templates'
import { SceneStages } from './scene-stages'
import { SetLayout } from './set-layout'
import { SetWorkspace } from './set-workspace'
import { WholeStage } from './splat-stage'
import { Stage } from './stage'
import { States } from './states'
import { StructuredPrompts } from './structured-prompts'
import { Viewers } from './viewers'
import { WorkflowCards } from './workflow-cards'
import { Writing } from './writing'

/**
 * Each key is the name used in the address, so renaming one breaks links to it, and the order here
 * is the order of the links. The elements are created when the module loads, but a component runs
 * only once its element is rendered, so the topics not shown mount nothing.
 */
const pages: Record<string, { title: string; content: ReactNode }> = {
  buttons: {
    title: 'Buttons',
    content: (
      <>
        <Buttons />
        <Brand />
      </>
    ),
  },
  fields: { title: 'Fields', content: <Fields /> },
  details: { title: 'Entity details', content: <EntityParams /> },
  settings: { title: 'Generation settings', content: <GenerationFields /> },
  prompts: { title: 'Prompt fields', content: <PromptFields /> },
  choices: { title: 'Prompt choices', content: <PromptChoices /> },
  templates: { title: 'Prompt templates', content: <PromptTemplates /> },
  structured: { title: 'Structured prompts', content: <StructuredPrompts /> },
  menus: { title: 'Menus', content: <Menus /> },
  overlays: { title: 'Dialogs and sheets', content: <Overlays /> },
  states: { title: 'States', content: <States /> },
  media: { title: 'Media', content: <Media /> },
  inputs: { title: 'Media inputs', content: <MediaInputs /> },
  players: { title: 'Players', content: <Players /> },
  pickers: { title: 'Pickers', content: <Pickers /> },
  viewers: { title: 'Viewers', content: <Viewers /> },
  stage: { title: 'Stage', content: <Stage /> },
  paths: { title: 'Camera paths', content: <CameraPaths /> },
  set: { title: 'Set stage', content: <WholeStage /> },
  stages: { title: 'Scene stages', content: <SceneStages /> },
  layout: { title: 'Set layout', content: <SetLayout /> },
  sets: { title: 'Set workspace', content: <SetWorkspace /> },
  writing: { title: 'Writing', content: <Writing /> },
  outlines: { title: 'Outlines', content: <Outlines /> },
  workflow: { title: 'Workflow cards', content: <WorkflowCards /> },
  pages: { title: 'Printed pages', content: <PrintedPages /> },
  frames: { title: 'Pages and workspaces', content: <Frames /> },
}

/**
 * Following a link changes the hash without loading anything, and Kit doesn't listen for that, so
 * the old topic would stay. The click therefore reloads the page, from a timeout because the
 * browser follows the link only after the click handlers have run; an immediate reload could come
 * before the new hash is set. It also means that no React state is carried from one topic to the
 * next.
 */
function Kit() {
  // With #media this is media, and without a hash it is buttons. An unknown name finds no entry,
  // and the optional chaining below then leaves just the header.
  const shown = location.hash.slice(1) || 'buttons'
  return (
    <div className="mx-auto flex max-w-5xl flex-col gap-8 px-6 py-6">
      <header className="flex flex-wrap items-center gap-4">
        <nav className="flex flex-wrap gap-4">
          {Object.entries(pages).map(([name, { title }]) => (
            <a
              key={name}
              href={`#${name}`}
              onClick={() => setTimeout(() => location.reload())}
              className={name === shown ? 'font-semibold' : 'text-ink-2'}
            >
              {title}
            </a>
          ))}
        </nav>
        <div className="ml-auto flex items-center gap-2">
          <LanguageMenu />
          <ThemeToggle />
        </div>
      </header>
      {pages[shown]?.content}
    </div>
  )
}

const root = document.querySelector('#root')
// The lookup gives null when the host page has no such element; then nothing is rendered and no
// error is thrown.
if (root) {
  // A provider reaches only what lies inside it: Kit is inside them all, while ToastHost sits
  // outside the session and query providers. MemoryRouter keeps routes in memory, so router
  // navigation leaves the address, and with it the hash, alone.
  createRoot(root).render(
    <StrictMode>
      <MemoryRouter>
        <ThemeProvider>
          <LanguageProvider>
            <TooltipProvider>
              <DesktopSessionProvider>
                <QueryClientProvider client={queryClient}>
                  <Kit />
                </QueryClientProvider>
              </DesktopSessionProvider>
              <ToastHost />
            </TooltipProvider>
          </LanguageProvider>
        </ThemeProvider>
      </MemoryRouter>
    </StrictMode>,
  )
}
