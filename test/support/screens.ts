if (typeof document !== 'undefined') {
  // On a busy machine, a screen may need seconds to show what a test waits for.
  const { configure } = await import('@testing-library/react')
  configure({ asyncUtilTimeout: 15_000 })

  // Nothing has a size here that could change.
  globalThis.ResizeObserver ??= class {
    observe() {}
    unobserve() {}
    disconnect() {}
  }
}
