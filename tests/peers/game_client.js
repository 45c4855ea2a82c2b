// The real Socket.IO client against the game's own server: game_client.js <address> [player]
// With a player's name it enters the game and only stays there.
// Prints one line for each thing that happens, after a line that says that it runs.
'use strict';

const { io } = require('socket.io-client');
const [url, player] = process.argv.slice(2);
const options = { transports: ['websocket'], reconnectionDelay: 10, forceNew: true };

console.log('0');
const socket = io(url, options);
let connections = 0;

socket.on('connect', () => {
    connections += 1;
    console.log('connected');
    socket.emit('data', JSON.stringify(player ? [23, 1, 8, player, player, false, '', ''] : [15]));
});
socket.on('data', (message) => {
    if (player) return;
    const values = Object.values(message);
    console.log(`${values[0]} ${typeof values[1]}`);
    if (values[0] === 24) return;
    if (connections === 1) {
        socket.timeout(5000).emit('data', JSON.stringify([24, 1, 'Щука 🐟']), (error) => {
            console.log(error ? 'no receipt' : 'receipt');
            const other = io(`${url}/elsewhere`, options);
            other.on('connect_error', (refusal) => {
                console.log(refusal.message);
                other.close();
                console.log('ready');
            });
        });
    } else {
        socket.close();
    }
});
socket.on('disconnect', (reason) => console.log(reason));
