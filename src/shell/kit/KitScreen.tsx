import type { ComponentType } from 'react';
import { ButtonsSection } from '@/shell/kit/ButtonsSection';
import { DialogsSection } from '@/shell/kit/DialogsSection';
import { ErrorsSection } from '@/shell/kit/ErrorsSection';
import { HeaderSection } from '@/shell/kit/HeaderSection';
import { KitFrame } from '@/shell/kit/KitFrame';
import { KitIndex, sectionTitle } from '@/shell/kit/KitIndex';
import { MascotSection } from '@/shell/kit/MascotSection';
import { MenusSection } from '@/shell/kit/MenusSection';
import { PaletteSection } from '@/shell/kit/PaletteSection';
import { PlatformSection } from '@/shell/kit/PlatformSection';
import { RichTextSection } from '@/shell/kit/RichTextSection';
import { SheetsSection } from '@/shell/kit/SheetsSection';
import { SidePanelSection } from '@/shell/kit/SidePanelSection';
import { ToastsSection } from '@/shell/kit/ToastsSection';
import type { RootScreenProps } from '@/shell/navigation/routes';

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
