import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { LONG_WORD, Outcome, Specimen } from '@/shell/gallery/Specimen';
import type { MenuActionItem } from '@/ui/menus/MenuPanel';
import { MethodActionsMenu } from '@/ui/menus/MethodActionsMenu';
import { FeatureType } from '@/ui/sheets/featureType';
import { useModalActions } from '@/ui/sheets/useModal';

const ORDERS = ['Last viewed', 'Last modified', 'Date created'];

/** One item of each kind; "Rename" opens a sheet. */
export function useSampleMenuItems(report: (outcome: string) => void): MenuActionItem[] {
  const { showModal } = useModalActions();
  const rename = () =>
    showModal('rename', {
      type: FeatureType.FOLDER,
      id: 'f1',
      title: 'Biology',
      onRename: (name) => report(`Renamed to ${name}`),
    });

  return [
    { key: 'rename', label: 'Rename', icon: 'pen-edit', onPress: rename },
    { key: 'copy', label: LONG_WORD, icon: 'copy-pages', onPress: () => report('Copied') },
    {
      key: 'reset',
      label: 'Reset',
      icon: 'reset-loop',
      helperText: 'Nothing to reset yet',
      disabled: true,
      onPress: () => report('Reset'),
    },
    { key: 'delete', label: 'Delete', icon: 'trash', destructive: true, onPress: () => report('Deleted') },
  ];
}

export function MenusSection() {
  const [outcome, report] = useState('Nothing yet');
  const [order, setOrder] = useState('Last viewed');
  const items = useSampleMenuItems(report);
  const orders = ORDERS.map((label, index): MenuActionItem => ({
    key: `order_${index}`,
    label,
    icon: 'reset-loop',
    selected: label === order,
    separatorBefore: index === 2,
    onPress: () => setOrder(label),
  }));

  return (
    <>
      <Outcome>{outcome}</Outcome>
      <Specimen title="Under the header, and disabled" layout="row">
        <MethodActionsMenu analyticsId="kit.header_menu" items={items} />
        <MethodActionsMenu analyticsId="kit.disabled_menu" items={items} triggerDisabled />
      </Specimen>
      <Specimen title="Choices behind a pill" layout="row">
        <MethodActionsMenu
          analyticsId="kit.sort_menu"
          items={orders}
          placement="trigger"
          triggerIcon="reset-loop"
          triggerLabel={order}
          showItemDividers={false}
        />
      </Specimen>
      <View style={styles.gap} />
      <Specimen title="Near the bottom">
        <View style={styles.atEnd}>
          <MethodActionsMenu analyticsId="kit.low_menu" items={items} placement="trigger" />
        </View>
      </Specimen>
    </>
  );
}

const styles = StyleSheet.create({ gap: { flexGrow: 1 }, atEnd: { alignItems: 'flex-end' } });
