import type { ComponentType } from 'react';
import type { RootScreenProps } from '@/core/navigation/routes';
import { ButtonsSection } from '@/shell/gallery/ButtonsSection';
import { DialogsSection } from '@/shell/gallery/DialogsSection';
import { ErrorsSection } from '@/shell/gallery/ErrorsSection';
import { HeaderSection } from '@/shell/gallery/HeaderSection';
import { KitFrame } from '@/shell/gallery/KitFrame';
import { KitIndex, sectionTitle } from '@/shell/gallery/KitIndex';
import { MascotSection } from '@/shell/gallery/MascotSection';
import { MenusSection } from '@/shell/gallery/MenusSection';
import { PaletteSection } from '@/shell/gallery/PaletteSection';
import { PlatformSection } from '@/shell/gallery/PlatformSection';
import { RichTextSection } from '@/shell/gallery/RichTextSection';
import { SheetsSection } from '@/shell/gallery/SheetsSection';
import { SidePanelSection } from '@/shell/gallery/SidePanelSection';
import { ToastsSection } from '@/shell/gallery/ToastsSection';

/** Each section is reached at /kit/<name>. */
const SECTIONS: Record<string, ComponentType> = {
  palette: PaletteSection,
  buttons: ButtonsSection,
  header: HeaderSection,
  mascot: MascotSection,
  dialogs: DialogsSection,
  toasts: ToastsSection,
  sheets: SheetsSection,
  menus: MenusSection,
  'side-panel': SidePanelSection,
  errors: ErrorsSection,
  'rich-text': RichTextSection,
  platform: PlatformSection,
};

export function KitScreen({ route, navigation }: RootScreenProps<'Kit'>) {
  const name = route.params?.section ?? '';
  const Section = SECTIONS[name];
  const open = (section?: string) => navigation.setParams({ section });

  return Section ? (
    <KitFrame title={sectionTitle(name)} onBack={() => open()}>
      <Section />
    </KitFrame>
  ) : (
    <KitFrame title="UI kit">
      <KitIndex names={Object.keys(SECTIONS)} onOpen={open} />
    </KitFrame>
  );
}
