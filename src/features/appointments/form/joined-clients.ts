import type { AppointmentClient } from '../../../records/appointments/appointment-client';

interface Versions {
  /** As the form was filled. */
  before: readonly AppointmentClient[];
  /** As the user left it. */
  mine: readonly AppointmentClient[];
  /** As the server has it by now. */
  now: readonly AppointmentClient[];
  isGroup: boolean;
  /** What an attempt to save whose answer got lost may have made of it. */
  sent?: readonly AppointmentClient[];
}

/** Who takes part when both count: what the user changed, and what others have done meanwhile. */
export function joinClients({ before, mine, now, isGroup, sent = before }: Versions): AppointmentClient[] {
  const added = mine.filter((client) => !(find(before, client) && find(sent, client)) && !find(now, client));
  // One client takes the place of the other, whoever that is by now.
  if (!isGroup && added.length) return added;
  const stayed = now.filter((client) => !(find(before, client) || find(sent, client)) || find(mine, client));
  const formers = (client: AppointmentClient) => [before, sent].flatMap((clients) => find(clients, client) ?? []);
  return [...stayed.map((client) => change(client, formers(client), find(mine, client))), ...added];
}

/** Nobody takes part twice. */
function find(clients: readonly AppointmentClient[], { relationships }: AppointmentClient) {
  return clients.find((other) => other.relationships.client.data?.id === relationships.client.data?.id);
}

/** Leaves what the user did not choose himself as it is by now. */
function change(
  now: AppointmentClient,
  formers: readonly AppointmentClient[],
  mine?: AppointmentClient,
): AppointmentClient {
  const changed = now.copy();
  for (const name of ['status', 'referralSource'] as const) {
    const chosen = mine?.relationships[name].data;
    if (mine && formers.some(({ relationships }) => chosen?.id !== relationships[name].data?.id)) {
      changed.relationships[name].data = chosen ?? null;
    }
  }
  return changed;
}
