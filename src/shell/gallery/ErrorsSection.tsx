import { useState } from 'react';
import { Chip, Specimen } from '@/shell/gallery/Specimen';
import { ErrorBoundary } from '@/ui/errors/ErrorBoundary';

export function ErrorsSection() {
  return (
    <ErrorBoundary>
      <Fragile />
    </ErrorBoundary>
  );
}

function Fragile() {
  const [isBroken, setBroken] = useState(false);
  if (isBroken) throw new Error('Broken on purpose');
  return (
    <Specimen title="Error boundary" layout="row">
      <Chip id="errors.break_button" label="Fail while drawing" onPress={() => setBroken(true)} />
    </Specimen>
  );
}
