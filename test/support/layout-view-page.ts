import type { Page } from 'playwright-core'
import type { LayoutViewPage } from '../kit/layout-view-page'
import { showProgram } from './show-program'

declare global {
  interface Window {
    page: LayoutViewPage
  }
}

/** The address of a model that such a page can load. */
export const shownModel = 'http://localhost/tove.glb'

/** Fills a page with what people see of a layout, led by `window.page`. */
export const showLayoutView = (page: Page) =>
  showProgram(page, 'test/kit/layout-view-page.ts', {
    'tove.glb': 'cloud/sample-universe/media/tove-in-her-coat.glb',
  })
