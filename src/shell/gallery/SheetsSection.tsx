import { useState } from 'react';
import { Text, View } from 'react-native';
import { sectionTitle } from '@/shell/gallery/KitIndex';
import { sheetSamples } from '@/shell/gallery/sheetSamples';
import { Chip, Outcome, Specimen } from '@/shell/gallery/Specimen';
import { BevelButton } from '@/ui/controls/BevelButton';
import { SearchField } from '@/ui/search/SearchField';
import { NativeSheet, type NativeSheetProps } from '@/ui/sheets/NativeSheet';
import { useModalActions } from '@/ui/sheets/useModal';
import { useSheetStyles } from '@/ui/sheets/useSheetStyles';

const ENDINGS = ['succeeds', 'fails', 'waits'] as const;
const WORK_MS = 300;

const LOOKS = {
  fitted: {},
  three_quarters: { detents: [0.75], surface: 'solid' },
  page: { presentation: 'pageSheet' },
  locked: { dismissible: false },
} satisfies Record<string, Partial<NativeSheetProps>>;

const titleOf = (name: string) => sectionTitle(name.replaceAll('_', '-'));

export function SheetsSection() {
  const { showModal, hideModal } = useModalActions();
  const [ending, setEnding] = useState<(typeof ENDINGS)[number]>('succeeds');
  const [outcome, report] = useState('Nothing yet');

  async function work(result: string) {
    await new Promise((resolve) => ending !== 'waits' && setTimeout(resolve, WORK_MS));
    if (ending === 'fails') throw new Error('The sample operation failed');
    report(result);
  }

  return (
    <>
      <Outcome>{outcome}</Outcome>
      <Specimen title="The operation" layout="row">
        {ENDINGS.map((name) => (
          <Chip
            key={name}
            id={`sheets.${name}_toggle`}
            label={titleOf(name)}
            isOn={ending === name}
            onPress={() => setEnding(name)}
          />
        ))}
      </Specimen>
      <Specimen title="Action sheets" layout="row">
        {Object.entries(sheetSamples({ showModal, hideModal, report, work })).map(([name, open]) => (
          <Chip key={name} id={`sheets.${name}_button`} label={titleOf(name)} onPress={open} />
        ))}
      </Specimen>
      <Specimen title="Sheets with an owner" layout="row">
        {Object.entries(LOOKS).map(([name, look]) => (
          <OwnedSheet key={name} name={name} look={look} report={report} />
        ))}
      </Specimen>
    </>
  );
}

type OwnedSheetProps = { name: string; look: Partial<NativeSheetProps>; report: (outcome: string) => void };

function OwnedSheet({ name, look, report }: OwnedSheetProps) {
  const sheet = useSheetStyles();
  const { showModal } = useModalActions();
  const [visible, setVisible] = useState(false);
  const [text, setText] = useState('');

  function handleDismiss() {
    setVisible(false);
    report('Dismissed');
  }

  return (
    <>
      <Chip id={`sheets.${name}_button`} label={titleOf(name)} onPress={() => setVisible(true)} />
      <NativeSheet {...look} visible={visible} onDismiss={handleDismiss}>
        <View style={sheet.body}>
          <Text role="heading" style={sheet.title}>
            {titleOf(name)}
          </Text>
          <SearchField analyticsId="kit.owned_sheet" value={text} onChangeText={setText} />
          <Text style={sheet.description}>{`The owner holds ${text.length} characters.`}</Text>
          <BevelButton
            ph-label="kit.owned_sheet.stack_button"
            variant="action"
            label="Open another sheet"
            onPress={() => showModal('reset', { canReset: false, onReset() {} })}
          />
          <BevelButton ph-label="kit.owned_sheet.done_button" label="Done" onPress={() => setVisible(false)} />
        </View>
      </NativeSheet>
    </>
  );
}
