// Sends the server what no client should: rough_client.js <port>
// Prints "done" when it has tried everything, after a line that says that it runs.
'use strict';

const net = require('net');
const { WebSocket } = require('ws');
const port = Number(process.argv[2]);
const address = `ws://127.0.0.1:${port}/socket.io/?EIO=4&transport=websocket`;

const texts = [
    '', '0', '1', '2', '3', '4', '40', '4040', '41', '42', '42[', '42[]', '42[1]', '42{}', '42["data"', '42["data"]',
    '42["data",', '42["data",1]', '42["data","["]', '42["data",null]', '42\0', '4299999999999999999999["data"]',
    '43[]', '44', '45-["data"]', '40/x', '40/x,', '42/x,["data"]', '9', '\0', '2probe', '5', '6',
    `42["data",${'['.repeat(100000)}`, `42["data",${'['.repeat(100000)}${']'.repeat(100000)}]`,
    `42["data",${JSON.stringify('['.repeat(100000) + ']'.repeat(100000))}]`,
    `42["data","${'x'.repeat(2000000)}"]`, Buffer.from([0x34, 0x32, 0xff, 0xfe]), Buffer.alloc(70000),
];
const raw = [
    '\r\n\r\n', 'GET / HTTP/1.1\r\n\r\n', 'POST /x HTTP/1.1\r\nContent-Length: 99999999999\r\n\r\nx',
    'POST /x HTTP/1.1\r\nContent-Length: -5\r\n\r\n', `GET /${'x'.repeat(100000)} HTTP/1.1\r\n\r\n`, '\0'.repeat(5000),
    'GET /socket.io/?EIO=4 HTTP/1.1\r\nUpgrade: websocket\r\nConnection: Upgrade\r\n\r\n',
];

const sendText = (first, text) => new Promise((resolve) => {
    const socket = new WebSocket(address);
    socket.on('open', () => {
        first.forEach((message) => socket.send(message));
        socket.send(text);
        setTimeout(() => socket.terminate(), 30);
    });
    socket.on('error', () => {});
    socket.on('close', resolve);
});
const sendRaw = (bytes) => new Promise((resolve) => {
    const socket = net.connect(port, '127.0.0.1', () => {
        socket.write(bytes);
        setTimeout(() => socket.destroy(), 30);
    });
    socket.on('error', () => {});
    socket.on('close', resolve);
});

console.log('0');
(async () => {
    await Promise.all(texts.flatMap((text) => [sendText([], text), sendText(['40'], text)]));
    await Promise.all(raw.map(sendRaw));
    console.log('done');
})();
