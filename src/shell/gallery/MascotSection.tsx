import { useState } from 'react';
import { Captioned, Chip, Specimen } from '@/shell/gallery/Specimen';
import { ZUB_POSE_NAMES } from '@/ui/mascot/poses';
import { ZubPose } from '@/ui/mascot/ZubPose';

export function MascotSection() {
  const [isCheering, setCheering] = useState(false);

  return (
    <>
      <Specimen title="Cross-fade and mirroring" layout="row">
        <ZubPose pose={isCheering ? 'cheer' : 'read'} size={96} />
        <Chip id="mascot.pose_toggle" label="Cheer" isOn={isCheering} onPress={() => setCheering(!isCheering)} />
        <Captioned caption="point, unmirrored">
          <ZubPose pose="point" size={72} mirrorsPointingPoses={false} />
        </Captioned>
      </Specimen>
      <Specimen title="Poses" layout="row">
        {ZUB_POSE_NAMES.map((pose) => (
          <Captioned key={pose} caption={pose}>
            <ZubPose pose={pose} size={96} />
          </Captioned>
        ))}
      </Specimen>
    </>
  );
}
