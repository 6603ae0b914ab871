/*
 * Mounts the workbench in the `root` element, which must already exist.
 */
import { createRoot } from 'react-dom/client';
import { Workbench } from './Workbench';

export function startPanel() {
  createRoot(document.getElementById('root')!).render(<Workbench />);
}
