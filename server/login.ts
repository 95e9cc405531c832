import { SC10100, SC10150, SC10317, SC10324, SC10370, SC10400 } from '../src/proto/ProtoMessages';
import { Code } from './Code';
import type { Connection } from './Connection';
import type { Handlers } from './Handlers';
import type { Player } from './Player';

export const SERVER_ID = 1;

function take(connection: Connection, player: Player): void {
  // The previous player's messages mustn't reach the new one.
  connection.player?.leave();
  connection.player = player;
  player.arrive(connection);
}

/** The requests allowed on a connection before the login. */
export const login: Handlers<Connection> = {
  10100(connection, { args }) {
    const told = new Map(args.map(({ key, val }) => [key, val]));
    const { server } = connection;
    const login = server.accounts.login(told.get('account') ?? '', told.get('ticket') ?? '');
    if (!login) return SC10100.of({ code: Code.LOGIN_REFUSED });
    const { player, ticket } = login;
    const old = player.connection;
    if (old && old !== connection) {
      // The client closes this connection once the player has read why. Until then, its requests
      // are ignored.
      old.send(SC10370.of({ code: 1 }));
      old.player = null;
    }
    take(connection, player);
    player.entered = false;
    return SC10100.of({
      code: Code.LOGGED_IN,
      srv_id: SERVER_ID,
      srv_ids: [{ srv_id: SERVER_ID }],
      timestamp: server.seconds,
      timezone: server.timezone,
      ticket,
    });
  },

  10150(connection, { id, ticket }) {
    const { server } = connection;
    const player = server.accounts.resume(id, ticket);
    if (!player) return SC10150.of({ code: Code.NOT_RECONNECTED });
    // The old connection may not have noticed its end.
    if (player.connection !== connection) player.connection?.close();
    take(connection, player);
    connection.send(SC10150.of({ code: Code.RECONNECTED }));
    if (!player.entered) return;
    // Sent before the new totals: with those, the client would consider the contents nothing new.
    for (const contents of player.unseen) connection.send(SC10324.of(contents));
    server.enter(player);
  },

  10317: () => new SC10317(),
  10400: () => new SC10400(),
};
